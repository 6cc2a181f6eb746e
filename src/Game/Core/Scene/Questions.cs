using System.Collections;
using System.Reflection;

namespace Tamberlow.Core;

/// <summary>
/// Asks each question that the game's code asks of its lists (who is left, who is first) of a list with nothing but a blank in it.
/// The runtime makes types of its own for each kind of thing, and notes whatever it was called through; when its notes are full it
/// copies them, which takes 3 ms. A page would else be the first to ask.
/// </summary>
sealed class Questions
{
    const BindingFlags Own = BindingFlags.Static | BindingFlags.NonPublic;

    static readonly object Yes = true;

    readonly HashSet<MethodInfo> _asked = [];

    public void Ask(MethodBase method)
    {
        if (method is not MethodInfo { IsGenericMethod: true, ContainsGenericParameters: false } question || question.DeclaringType != typeof(Enumerable) || !_asked.Add(question))
            return;
        try
        {
            var answer = question.Invoke(null, Array.ConvertAll(question.GetParameters(), value => Sample(value.ParameterType)));
            if (answer is IEnumerable && question.ReturnType is { IsGenericType: true } type)
                Call(nameof(Read), type.GetGenericArguments()[..1]).Invoke(null, [answer]);
        }
        catch (Exception)
        {
            // A blank is no answer to some. What the runtime needed to ask is there.
        }
    }

    static object? Sample(Type type) =>
        type.IsValueType ? Activator.CreateInstance(type)
        : !type.IsGenericType ? null
        : type.IsSubclassOf(typeof(Delegate)) ? Call(nameof(Answer), type.GetGenericArguments()).CreateDelegate(type)
        : type.GetGenericTypeDefinition() == typeof(IEnumerable<>) ? Call(nameof(List), type.GetGenericArguments()).Invoke(null, null)
        : null;

    static MethodInfo Call(string name, params Type[] kinds) =>
        typeof(Questions).GetMethods(Own).First(way => way.Name == name && way.GetGenericArguments().Length == kinds.Length).MakeGenericMethod(kinds);

    static List<T?> List<T>() => [default];

    static void Read<T>(IEnumerable<T> answer)
    {
        foreach (var _ in answer) ;
    }

    static R? Answer<A, R>(A a) => Yes is R yes ? yes : default;
    static R? Answer<A, B, R>(A a, B b) => default;
}
