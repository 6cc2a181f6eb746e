/*
 * Sends a made-up reply to each handler of the router except the one for the login snapshot, then
 * calls the value-returning methods of the data stores and tables with simple arguments. Number
 * serves as the value throughout, so that lookups meet rows that exist. The replies come first, so
 * the stores are asked after they have been filled. A call fails by throwing; results are not
 * looked at.
 */
using System.Reflection;

namespace Tamberlow.Game.Tests.Net;

/// <summary>The real tables, with a reply for every command: whatever the rules ask of the tables is there.</summary>
[Collection(RunningGame.Name)]
public sealed class PackedTablesTests : IDisposable
{
    /// <summary>Every table has a row with this number, and every list a place.</summary>
    const int Number = 1;

    /// <summary>Journeys receive it whole from the real server.</summary>
    const string LoginSnapshot = "PLAYER_INFO";

    readonly Headless _game = GameContent.Start();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Every_reply_is_taken_and_every_store_and_table_answers()
    {
        var router = SMReceiveManager.GetInstance();
        // The handlers are private, so a new name or type of the _replies field breaks this test
        // at run time and not when it is compiled.
        var handlers = (Dictionary<string, Action<NetObject>>)typeof(SMReceiveManager).GetField("_replies",
            BindingFlags.NonPublic | BindingFlags.Instance)!.GetValue(router)!;
        // Faults are gathered and not thrown, so one run names all of them.
        var faults = new List<string>();
        foreach (var (command, handle) in handlers.Where(handler => handler.Key != LoginSnapshot))
        {
            // Set again for each reply, since the one before may have changed the screen.
            Tables.ScreenChange = (int)Enums.ScType.City; // others keep battles waiting
            Try(command, () => new SampleReply(Number).Complete(handle));
        }
        // The stores are found among the public fields of UserDataManager, so a new DaoUd store is
        // covered without a change here.
        foreach (var store in typeof(UserDataManager).GetFields().Select(store => store.GetValue(User)).Where(IsStore).Append(User).Append(Tables))
            foreach (var question in store!.GetType().GetMethods().Where(IsQuestion))
                Try($"{store.GetType().Name}.{question.Name}",
                    () => question.Invoke(store, BindingFlags.DoNotWrapExceptions, null, [.. question.GetParameters().Select(Answer)], null));
        Assert.Empty(faults);

        void Try(string name, Action call)
        {
            try
            {
                call();
            }
            catch (Exception error)
            {
                faults.Add($"{name}: {error}");
            }
        }
    }

    static bool IsStore(object? value) => value?.GetType() is { Namespace: "Tamberlow.Data" } type && type.Name.StartsWith("DaoUd", StringComparison.Ordinal);

    /// <summary>
    /// Leaves out what is inherited from outside the data namespace, such as GetHashCode, and
    /// methods with a parameter that Answer has no value for. Methods without parameters pass, as
    /// All is true for none.
    /// </summary>
    static bool IsQuestion(MethodInfo method) => method.DeclaringType!.Namespace == "Tamberlow.Data" && method.ReturnType != typeof(void)
        && !method.ContainsGenericParameters && method.GetParameters().All(parameter => Answer(parameter) is not null);

    /// <summary>
    /// Gives 1 in the parameter's own type, "1" or true. An enum has the type code of its
    /// underlying number, so the condition sends it to null, which keeps its method from being
    /// called.
    /// </summary>
    static object? Answer(ParameterInfo parameter) => Type.GetTypeCode(parameter.ParameterType) switch
    {
        TypeCode.Boolean => true,
        TypeCode.String => $"{Number}",
        TypeCode.Int32 or TypeCode.Int64 or TypeCode.Double or TypeCode.Single or TypeCode.Byte when !parameter.ParameterType.IsEnum =>
            Convert.ChangeType(Number, parameter.ParameterType, null),
        _ => null,
    };
}
