/*
 * Ties a handler to the life of a component and keeps its exceptions away from the sender and the
 * other listeners. The extension method wraps the handler in an Ear, whose Guarded is a delegate
 * of the news's own type, bound to the private Hear overload with the right number of values. That
 * overload hands the values to Guard, which calls the handler and reports a fault to
 * FirebaseManager.
 */
using System.Reflection;

namespace Tamberlow.Core;

public static class Hearing
{
    /// <summary>
    /// Listens to news for as long as this component lives. Its fault ends only its own call:
    /// <c>this.Hear(NetworkEventDispatcher.GetInstance().UpdateCoinUpdateEvent, ShowCoins);</c>
    /// </summary>
    public static void Hear<T>(this Component listener, News<T> news, T handler) where T : Delegate
    {
        // The delegate is kept because Remove must get an equal one; a second Ear would be a
        // different target and would not match. Listening twice with the same handler makes two
        // ears, so it is called twice.
        var guarded = new Ear<T>(listener, handler).Guarded;
        news.Add(guarded);
        listener.AtDestruction(() => news.Remove(guarded));
    }

    /// <summary>Each kind of news has a handler type of its own, which is made of one of the ways below.</summary>
    sealed class Ear<T>(Component listener, T handler) where T : Delegate
    {
        /// <summary>
        /// Static fields are set in the order they are written: Values reads Call, and Way reads
        /// Values, so these three must not change places. They are worked out once for each T.
        /// </summary>
        static readonly MethodInfo Call = typeof(T).GetMethod("Invoke")!;
        static readonly Type[] Values = [.. Call.GetParameters().Select(value => value.ParameterType)];
        static readonly MethodInfo Way = FindWay();

        public T Guarded => Way.CreateDelegate<T>(this);

        static MethodInfo FindWay()
        {
            // The count of values decides: OnBuyArenaItemDelegate takes (int, int), so Hear<A, B>
            // is found and becomes Hear<int, int>. With more than seven values First finds nothing
            // and throws.
            var way = typeof(Ear<T>).GetMethods(BindingFlags.NonPublic | BindingFlags.Instance)
                .First(method => method.Name == nameof(Hear) && method.GetParameters().Length == Values.Length);
            // The overload without values is not generic, and MakeGenericMethod would throw on it.
            return Values.Length > 0 ? way.MakeGenericMethod(Values) : way;
        }

        void Hear() => Guard<Action>(handle => handle());
        void Hear<A>(A a) => Guard<Action<A>>(handle => handle(a));
        void Hear<A, B>(A a, B b) => Guard<Action<A, B>>(handle => handle(a, b));
        void Hear<A, B, C>(A a, B b, C c) => Guard<Action<A, B, C>>(handle => handle(a, b, c));
        void Hear<A, B, C, D>(A a, B b, C c, D d) => Guard<Action<A, B, C, D>>(handle => handle(a, b, c, d));
        void Hear<A, B, C, D, E>(A a, B b, C c, D d, E e) => Guard<Action<A, B, C, D, E>>(handle => handle(a, b, c, d, e));
        void Hear<A, B, C, D, E, F>(A a, B b, C c, D d, E e, F f) => Guard<Action<A, B, C, D, E, F>>(handle => handle(a, b, c, d, e, f));
        void Hear<A, B, C, D, E, F, G>(A a, B b, C c, D d, E e, F f, G g) => Guard<Action<A, B, C, D, E, F, G>>(handle => handle(a, b, c, d, e, f, g));

        void Guard<TAction>(Action<TAction> tell) where TAction : Delegate
        {
            // An earlier listener may destroy this one during the same raise; the delegate list
            // being called still holds this ear even after Remove.
            if (listener.IsDestroyed)
                return;
            try
            {
                // A delegate cannot be cast to another type with the same signature, so unless the
                // handler already is a TAction, a new one is bound to its Invoke.
                tell(handler as TAction ?? Call.CreateDelegate<TAction>(handler));
            }
            catch (Exception error)
            {
                FirebaseManager.Instance.SendException(
                    $"{listener.GetType().Name}.{handler.Method.Name} of {listener.Object.Path} could not take the news.", error);
            }
        }
    }
}
