/*
 * Turns messages into NetObjects and back by reflection over their public fields. MessageForm.Of
 * builds a type's form on first use and keeps it. The form takes its fields from Slot.In, which
 * pairs each with a wire type and two delegates chosen by Slot.Way, and Name gives them their
 * keys. Write and Read walk that same list in the same order, and nested messages lead back to Of.
 * A field with SpreadAttribute goes through Spread instead, which puts its messages' values
 * straight into the holder's NetObject.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Tamberlow.Net;

/// <summary>How a kind of message is written and read: its fields, their keys and how each travels.</summary>
sealed class MessageForm
{
    /// <summary>
    /// Two threads that ask for a new type at once may both build its form, but one is kept and
    /// returned to both.
    /// </summary>
    static readonly ConcurrentDictionary<Type, MessageForm> Forms = [];

    readonly Type _type;
    readonly (string Key, Slot Slot)[] _fields;
    /// <summary>
    /// Keys that more than one field has. Only for these must Read compare wire types to know whose
    /// value has come.
    /// </summary>
    readonly HashSet<string> _sharedKeys;

    MessageForm(Type type)
    {
        _type = type;
        _fields = [.. Name(type)];
        _sharedKeys = [.. _fields.GroupBy(field => field.Key).Where(fields => fields.Count() > 1).Select(fields => fields.Key)];
    }

    public IEnumerable<CommandKey> Keys => _fields.Select(entry => new CommandKey(entry.Key, entry.Slot.Type, entry.Slot.IsOptional));

    public static MessageForm Of(Type type) => Forms.GetOrAdd(type, static type => new(type));

    public NetObject Write(Message message)
    {
        var data = new NetObject(_fields.Length);
        foreach (var (key, slot) in _fields)
        {
            // The key that Name gave a spread field is not written; the messages bring their own.
            if (slot.Spread is { } spread)
                spread.Write((Message[])slot.Field.GetValue(message)!, data);
            else if (slot.Field.GetValue(message) is { } value)
                data.Add(key, slot.Write(value));
            // Read stops at the same field, so required fields behind it are neither sent nor
            // asked for and keep their defaults there.
            if (slot.SaysAll && slot.Field.GetValue(message) is true)
                break;
        }
        return data;
    }

    /// <summary>
    /// Numbers run on from field to field, and a whole name still uses one up. In AttackTotals the
    /// first three fields get AS1 to AS3; Key(5) then stands on four fields declared together,
    /// which get AS5 to AS8, because only the first of them finds a number other than the last one
    /// seen. Numbers may also go back: LiegeState has O9 to O11 before O7 and O8.
    /// </summary>
    static IEnumerable<(string, Slot)> Name(Type type)
    {
        var keys = type.GetCustomAttribute<KeysAttribute>();
        var next = keys?.First ?? 1;
        var from = -1;
        foreach (var slot in Slot.In(type))
        {
            var key = slot.Field.GetCustomAttribute<KeyAttribute>();
            if (key?.Number is { } number && number != from) // fields that are declared together share the attribute
                next = from = number;
            yield return (key?.Name ?? $"{keys?.Name}{next}", slot);
            next++;
        }
    }

    public object Read(NetObject data)
    {
        // Reflection does not enforce "required", but it needs a constructor without parameters.
        // Field initialisers run, so what is left out keeps its initial value.
        var message = Activator.CreateInstance(_type)!;
        foreach (var (key, slot) in _fields)
        {
            // A required field is read without asking whether its key is there. An optional one is
            // skipped when null, or when its key is shared and the value has another field's type.
            if (slot.Spread is { } spread)
                slot.Field.SetValue(message, spread.Read(data));
            else if (!slot.IsOptional || !data.IsNull(key) && (!_sharedKeys.Contains(key) || data.TypeOf(key) == slot.Type))
                slot.Field.SetValue(message, slot.Read(data, key));
            if (slot.SaysAll && slot.Field.GetValue(message) is true)
                break;
        }
        return message;
    }
}

/// <summary>A field of a message, and how it travels.</summary>
sealed record Slot(FieldInfo Field, bool IsOptional, WireType Type, Func<object, NetValue> Write, Func<NetObject, string, object> Read)
{
    public Spread? Spread { get; } = Field.GetCustomAttribute<SpreadAttribute>() is { } spread ? new(spread, Field.FieldType.GetElementType()!) : null;
    public bool SaysAll { get; } = Field.IsDefined(typeof(SaysAllAttribute));

    public static IEnumerable<Slot> In(Type type)
    {
        var nullability = new NullabilityInfoContext();
        // Reflection promises no order of fields, and the keys hang on it, so the tokens restore
        // the order of declaration. Moving a field therefore changes what travels. Constants such
        // as LiegeState.Nobody are static and stay out.
        foreach (var field in type.GetFields(BindingFlags.Public | BindingFlags.Instance).OrderBy(field => field.MetadataToken))
        {
            var (wire, write, read) = Way(Nullable.GetUnderlyingType(field.FieldType) ?? field.FieldType);
            yield return new(field, nullability.Create(field).ReadState == NullabilityState.Nullable, wire, write, read);
        }
    }

    static (WireType, Func<object, NetValue>, Func<NetObject, string, object>) Way(Type type)
    {
        if (type == typeof(int)) return (WireType.Int, value => (int)value, (data, key) => data.GetInt(key));
        if (type == typeof(double)) return (WireType.Double, value => (double)value, (data, key) => data.GetDouble(key));
        if (type == typeof(string)) return (WireType.Text, value => (string)value, (data, key) => data.GetText(key));
        if (type == typeof(bool)) return (WireType.Bool, value => (bool)value, (data, key) => data.GetBool(key));
        if (type == typeof(long)) return (WireType.Long, value => (long)value, (data, key) => data.GetLong(key));
        if (type == typeof(byte)) return (WireType.Byte, value => (byte)value, (data, key) => data.GetByte(key));
        if (type == typeof(int[])) return (WireType.Ints, value => (int[])value, (data, key) => data.GetInts(key));
        if (type == typeof(double[])) return (WireType.Doubles, value => (double[])value, (data, key) => data.GetDoubles(key));
        if (type == typeof(string[])) return (WireType.Texts, value => (string[])value, (data, key) => data.GetTexts(key));
        if (type == typeof(bool[])) return (WireType.Bools, value => (bool[])value, (data, key) => data.GetBools(key));
        if (type == typeof(long[])) return (WireType.Longs, value => (long[])value, (data, key) => data.GetLongs(key));
        if (type == typeof(NetObject)) return (WireType.Object, value => (NetObject)value, (data, key) => data.GetObject(key));
        if (type == typeof(NetArray)) return (WireType.Array, value => (NetArray)value, (data, key) => data.GetArray(key));
        // The form is looked up only when a value is read, not while the holder's form is being
        // built, so a message can contain its own kind without endless recursion.
        if (type.IsSubclassOf(typeof(Message)))
            return (WireType.Object, value => (Message)value, (data, key) => MessageForm.Of(type).Read(data.GetObject(key)));
        if (type.IsArray && type.GetElementType()!.IsSubclassOf(typeof(Message))) return WayOfMany(type.GetElementType()!);
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Lazy<>)) return WayOfLater(type);
        if (type.BaseType is { IsGenericType: true } list && list.GetGenericTypeDefinition() == typeof(Listed<>))
            return WayOfList(type, list.GetGenericArguments()[0]);
        throw new NotSupportedException($"No message carries a {type.Name}.");
    }

    static (WireType, Func<object, NetValue>, Func<NetObject, string, object>) WayOfMany(Type type) => (
        WireType.Array,
        value => (Message[])value,
        (data, key) =>
        {
            // The messages are copied into an array of the exact type, since a field of type
            // LetterInfo[] does not accept an object[].
            object[] messages = [.. data.GetArray(key).Objects.Select(MessageForm.Of(type).Read)];
            var array = Array.CreateInstance(type, messages.Length);
            messages.CopyTo(array, 0);
            return array;
        });

    /// <summary>What takes long to find: the message is on its way, and it is written when that is known.</summary>
    static (WireType, Func<object, NetValue>, Func<NetObject, string, object>) WayOfLater(Type type)
    {
        var (wire, write, read) = Way(type.GetGenericArguments()[0]);
        var found = type.GetProperty(nameof(Lazy<>.Value))!;
        // The wire type is known at once, but Value is touched only when the inner function runs.
        // The reader gets a Lazy that already has its value.
        return (wire, value => NetValue.Later(wire, () => write(found.GetValue(value)!)), (data, key) => Activator.CreateInstance(type, read(data, key))!);
    }

    static (WireType, Func<object, NetValue>, Func<NetObject, string, object>) WayOfList(Type type, Type element)
    {
        // Place alone counts here, not keys, and each field's value must fit the element type.
        var (wire, write, read) = Way(element.MakeArrayType());
        Slot[] places = [.. In(type)];
        return (
            wire,
            value =>
            {
                var values = Array.CreateInstance(element, places.Length);
                for (var i = 0; i < places.Length; i++)
                    values.SetValue(places[i].Field.GetValue(value), i);
                return write(values);
            },
            (data, key) =>
            {
                var values = (Array)read(data, key);
                var list = Activator.CreateInstance(type)!;
                // With three fields of which the last may be null, two values leave the third
                // null, one value throws, and a fourth would be ignored.
                for (var i = 0; i < places.Length; i++)
                    if (i < values.Length)
                        places[i].Field.SetValue(list, values.GetValue(i));
                    else if (!places[i].IsOptional)
                        throw new WireException($"'{key}' has {values.Length} values, '{places[i].Field.Name}' is missing");
                return list;
            });
    }
}

/// <summary>Messages whose keys stand among those of another.</summary>
sealed class Spread(SpreadAttribute spread, Type type)
{
    readonly Slot[] _slots = [.. Slot.In(type)];
    readonly string? _name = type.GetCustomAttribute<KeysAttribute>()?.Name;

    /// <summary>
    /// The array must hold exactly Count messages, as Read looks for that many, and none of their
    /// fields may be null.
    /// </summary>
    public void Write(Message[] messages, NetObject data)
    {
        foreach (var (i, message) in messages.Index())
            foreach (var (place, slot) in _slots.Index())
                data.Add(KeyOf(i, place), slot.Write(slot.Field.GetValue(message)!));
    }

    public Array Read(NetObject data)
    {
        var messages = Array.CreateInstance(type, spread.Count);
        for (var i = 0; i < spread.Count; i++)
        {
            var message = Activator.CreateInstance(type)!;
            foreach (var (place, slot) in _slots.Index())
                slot.Field.SetValue(message, slot.Read(data, KeyOf(i, place)));
            messages.SetValue(message, i);
        }
        return messages;
    }

    /// <summary>
    /// With a Keys name and three fields from 1, the second field of the third message gets 1 + 2 *
    /// 3 + 1 = 8. Without one, each field needs a Key with a name, and the number is the message's:
    /// the first LetterGift has MT1, MI1 and MN1, the second MT2, MI2 and MN2.
    /// </summary>
    string KeyOf(int message, int place) => _name is not null
        ? $"{_name}{spread.First + message * _slots.Length + place}"
        : $"{_slots[place].Field.GetCustomAttribute<KeyAttribute>()!.Name}{spread.First + message}";
}
