using System.Linq.Expressions;
using System.Runtime.CompilerServices;
using static System.Linq.Expressions.Expression;

namespace Tamberlow.Core;

public static class Hearing
{
    /// <summary>
    /// Listens to news for as long as this component lives. Its fault ends only its own call:
    /// <c>this.Hear(NetworkEventDispatcher.GetInstance().UpdateCoinUpdateEvent, ShowCoins);</c>
    /// </summary>
    public static void Hear<T>(this Component listener, News<T> news, T handler) where T : Delegate
    {
        var guarded = Guard<T>.Around(listener, handler);
        news.Add(guarded);
        listener.AtDestruction(() => news.Remove(guarded));
    }

    /// <summary>Writes the guards for all news of the game and lets each hear once, so that no screen waits for its own.</summary>
    internal static void Prepare()
    {
        foreach (var property in typeof(Hearing).Assembly.GetTypes().SelectMany(type => type.GetProperties()))
            if (property.PropertyType is { IsGenericType: true, ContainsGenericParameters: false } type && type.GetGenericTypeDefinition() == typeof(News<>))
                typeof(Guard<>).MakeGenericType(type.GetGenericArguments()).GetMethod(nameof(Guard<>.Rehearse))!.Invoke(null, null);
    }

    static void Report(Component listener, Delegate handler, Exception error) =>
        FirebaseManager.Instance.SendException($"{listener.GetType().Name}.{handler.Method.Name} of {listener.Object.Path} could not take the news.", error);

    /// <summary>
    /// Each kind of news has a handler type of its own, so the guard is written once for each. News is rare and screens open
    /// often, so it is not compiled.
    /// </summary>
    static class Guard<T> where T : Delegate
    {
        public static readonly Func<Component, T, T> Around = Write();

        static ParameterExpression[] News => [.. typeof(T).GetMethod("Invoke")!.GetParameters().Select(parameter => Parameter(parameter.ParameterType))];

        /// <summary>The runtime writes what calls a listener at the first news, and what calls several when two meet.</summary>
        public static void Rehearse()
        {
            var (anybody, news) = (new BoxCollider(), News);
            var heard = Around(anybody, Lambda<T>(Empty(), news).Compile(preferInterpretation: true));
            var nothing = Array.ConvertAll(news, value => value.Type.IsValueType ? RuntimeHelpers.GetUninitializedObject(value.Type) : null);
            Delegate.Combine(heard, heard).DynamicInvoke(nothing);
        }

        static Func<Component, T, T> Write()
        {
            var (listener, handler, error) = (Parameter(typeof(Component)), Parameter(typeof(T)), Parameter(typeof(Exception)));
            var news = News;
            var report = Call(((Delegate)Report).Method, listener, handler, error);
            var call = IfThen(Not(Property(listener, nameof(Component.IsDestroyed))), Invoke(handler, news));
            return Lambda<Func<Component, T, T>>(Lambda<T>(TryCatch(call, Catch(error, report)), news), listener, handler).Compile(preferInterpretation: true);
        }
    }
}
