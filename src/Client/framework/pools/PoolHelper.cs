namespace Orv;

public static class PoolHelper
{
    /// <summary>Returns a pooled object of exactly the type <typeparamref name="T"/>, or a new one.</summary>
    public static T Fetch<T>(this MonoPool pool)
        where T : class => (T)pool.Fetch(typeof(T));
}
