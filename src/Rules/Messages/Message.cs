using System.Diagnostics.CodeAnalysis;

namespace Tamberlow.Net;

/// <summary>
/// What a command or a reply carries. Game and server write and read it by this one type, so that no value can change its place,
/// and none that is new can be forgotten on one side. The public fields travel in their order; what may be null may be left out.
/// </summary>
/// <example><code>
/// [Keys("B")]                                   // B1, B2, B3
/// public sealed record BuildingRaised : Message
/// {
///     public required int Building, Level;
///     public Wait? Work;
/// }
/// return new BuildingRaised { Building = id, Level = 4 };       // in a rule of the server
/// var raised = data.Read&lt;BuildingRaised&gt;();                     // where the game hears it
/// </code></example>
public abstract record Message
{
    [return: NotNullIfNotNull(nameof(message))]
    public static implicit operator NetObject?(Message? message) => message is null ? null : MessageForm.Of(message.GetType()).Write(message);
    public static implicit operator NetValue(Message? message) => (NetObject?)message;
}

/// <summary>Values of one kind that travel as one array, each at its place. Older servers send shorter ones, without the last that may be null.</summary>
public abstract record Listed<T>;

/// <summary>The keys of a message: this name, and the number of the field, from 1 or another one.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class KeysAttribute(string name, int first = 1) : Attribute
{
    public string Name => name;
    public int First => first;
}

/// <summary>
/// A key that does not follow from the field's place: a whole one, or a number from which this field and the next ones go on.
/// Fields that may be null can share one, when their types tell them apart.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class KeyAttribute : Attribute
{
    public KeyAttribute(string name) => Name = name;
    public KeyAttribute(int number) => Number = number;

    public string? Name { get; }
    public int? Number { get; }
}

/// <summary>Messages that have no objects of their own: their keys stand among those of the message that holds them.</summary>
/// <param name="count">how many there always are</param>
/// <param name="first">the number of the first. With <see cref="KeysAttribute"/> the numbers run on through all fields, else each message has one.</param>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SpreadAttribute(int count, int first = 1) : Attribute
{
    public int Count => count;
    public int First => first;
}

/// <summary>When this field is true, nothing follows it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SaysAllAttribute : Attribute;
