/*
 * Checks the rules by which events reach their listeners, then goes by reflection over the
 * dispatcher types to see that their methods raise the right events. The first tests add listeners
 * to a dispatcher's News properties, call the matching Action method and compare the names
 * gathered in _calls. The reflective test subscribes a Recorder to each event, calls each method
 * with arguments made by Sample and compares what arrives.
 */
using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Tamberlow.Game.Tests.Core;

public sealed class EventDispatcherTests
{
    readonly QuestEventDispatcher _quests = new();
    readonly List<string> _calls = [];

    void A() => _calls.Add("A");
    void B() => _calls.Add("B");

    [Fact]
    public void Listeners_hear_in_order_and_the_last_equal_one_leaves()
    {
        _quests.OnQuestUpdateEvent.Add(A);
        _quests.OnQuestUpdateEvent.Add(B);
        _quests.OnQuestUpdateEvent.Add(A);
        // Removal goes by equality of delegates. Taking the last A out of A, B, A leaves A, B;
        // taking the first would leave B, A.
        _quests.OnQuestUpdateEvent.Remove(A);

        _quests.OnQuestUpdateEventAction();

        Assert.Equal(["A", "B"], _calls);
    }

    [Fact]
    public void Who_leaves_or_comes_during_a_raise_does_so_after_it()
    {
        void Change()
        {
            _quests.OnQuestUpdateEvent.Remove(A);
            _quests.OnQuestUpdateEvent.Add(B);
        }
        _quests.OnQuestUpdateEvent.Add(Change);
        _quests.OnQuestUpdateEvent.Add(A);

        // The raise works on the listeners it began with, so A is still heard and B not yet. In
        // the second raise Change adds another B, which has to wait as well, so B is heard once.
        _quests.OnQuestUpdateEventAction();
        Assert.Equal(["A"], _calls);

        _quests.OnQuestUpdateEventAction();
        Assert.Equal(["A", "B"], _calls);
    }

    [Fact]
    public void A_failing_listener_stops_this_raise_and_tells_the_raiser()
    {
        void Fail() => throw new InvalidOperationException();
        _quests.OnQuestUpdateEvent.Add(Fail);
        _quests.OnQuestUpdateEvent.Add(A);

        // The exception arrives as it was thrown, since Assert.Throws accepts no wrapping or
        // derived type, and A, which comes later in the order, is not reached.
        Assert.Throws<InvalidOperationException>(_quests.OnQuestUpdateEventAction);
        Assert.Empty(_calls);

        // A raise that failed must leave the dispatcher usable and A still subscribed.
        _quests.OnQuestUpdateEvent.Remove(Fail);
        _quests.OnQuestUpdateEventAction();
        Assert.Equal(["A"], _calls);
    }

    [Fact]
    public void Whoever_waits_for_the_reward_list_to_close_hears_of_it_once()
    {
        var popups = new PopupEventDispatcher();
        popups.CloseAlarmPopEvent.Add(A);

        popups.CloseAlarmPopEventAction();
        // The first raise also drops its listeners, so nobody is left for the second; whoever
        // wants to hear of it again has to be added again.
        popups.CloseAlarmPopEventAction();

        Assert.Equal(["A"], _calls);
    }

    [Fact]
    public void An_empty_reward_is_not_shown()
    {
        var popups = new PopupEventDispatcher();
        popups.OpenAlarmResourceEvent.Add((_, _) => A());

        popups.OpenAlarmResourceEventAction([], "");

        Assert.Empty(_calls);
    }

    /// <summary>
    /// Types are found by the end of their name, so a new dispatcher is tested without being listed
    /// here. It needs a public constructor without parameters for Activator.
    /// </summary>
    public static TheoryData<Type> Dispatchers => [.. typeof(NetworkEventDispatcher).Assembly.GetTypes()
        .Where(type => type.Name.EndsWith("EventDispatcher", StringComparison.Ordinal))];

    /// <summary>
    /// Raises everything once: each event is reached by a method of its own and gets that method's arguments. What is declared
    /// with a plain action can do without.
    /// </summary>
    [Theory]
    [MemberData(nameof(Dispatchers))]
    public void Every_event_is_raised_with_its_arguments(Type type)
    {
        var dispatcher = Activator.CreateInstance(type);
        var heard = new List<(string Event, object?[] Arguments)>();
        var events = Array.FindAll(type.GetProperties(),
            property => property.PropertyType is { IsGenericType: true } kind && kind.GetGenericTypeDefinition() == typeof(News<>));
        foreach (var candidate in events)
            candidate.PropertyType.GetMethod("Add")!.Invoke(candidate.GetValue(dispatcher), [Recorder(candidate, heard)]);
        var raised = new HashSet<string>();

        // DeclaredOnly leaves out what object brings, such as ToString, and IsSpecialName the
        // property accessors. Each method that remains has to raise exactly one event.
        foreach (var action in type.GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly)
            .Where(method => !method.IsSpecialName))
        {
            var arguments = action.GetParameters().Select((parameter, index) => Sample(parameter.ParameterType, index)).ToArray();
            heard.Clear();
            action.Invoke(dispatcher, arguments);

            var (name, received) = Assert.Single(heard);
            // An event may have more parameters than its method if the method fills the rest with
            // null, so nulls are left out before comparing. For that reason no sample may be null.
            Assert.Equal(arguments, received.Where(argument => argument is not null));
            raised.Add(name);
        }
        // Handlers from the System namespace, such as Action, are exempt. An event with any other
        // delegate type must have been raised by some method.
        Assert.Empty(events.Where(news => news.PropertyType.GetGenericArguments()[0].Namespace != nameof(System)).Select(news => news.Name).Except(raised));
    }

    /// <summary>
    /// The handler's type is known only at run time, so the delegate is compiled from an
    /// expression. For a handler with a string and an int it amounts to (a, b) =&gt; record([a,
    /// b]). The handler has to return nothing, as record does.
    /// </summary>
    static Delegate Recorder(PropertyInfo source, List<(string, object?[])> heard)
    {
        var handler = source.PropertyType.GetGenericArguments()[0];
        var parameters = handler.GetMethod("Invoke")!.GetParameters()
            .Select(parameter => Expression.Parameter(parameter.ParameterType)).ToArray();
        Action<object?[]> record = arguments => heard.Add((source.Name, arguments));
        var values = Expression.NewArrayInit(typeof(object), parameters.Select(parameter => Expression.Convert(parameter, typeof(object))));
        return Expression.Lambda(handler, Expression.Invoke(Expression.Constant(record), values), parameters).Compile();
    }

    /// <summary>
    /// Strings and numbers differ by position, so that swapped arguments are noticed: index 1 gives
    /// "text 1" or 2, and index 0 gives the number 1 rather than the default 0.
    /// </summary>
    static object Sample(Type type, int index)
    {
        if (type == typeof(string))
            return $"text {index}";
        // One element, because a method may hold back an empty list without raising anything.
        if (type.IsArray)
            return Array.CreateInstance(type.GetElementType()!, 1);
        // GC.Collect serves the other delegate types as a method without parameters or result;
        // OnClickOKWithMsg takes an argument and needs a lambda of its own.
        if (type.IsSubclassOf(typeof(Delegate)))
            return type == typeof(OnClickOKWithMsg) ? new OnClickOKWithMsg(_ => { }) : Delegate.CreateDelegate(type, typeof(GC), nameof(GC.Collect));
        if (type.IsPrimitive && type != typeof(bool))
            return Convert.ChangeType(index + 1, type, null);
        // No constructor runs, so classes that demand arguments can be made too; a bool becomes
        // false and an enum its zero value.
        return type == typeof(object) ? "anything" : RuntimeHelpers.GetUninitializedObject(type);
    }
}
