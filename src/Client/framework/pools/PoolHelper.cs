namespace Orv;

public static class PoolHelper
{
    /// <summary>A pooled object of exactly the class <typeparamref name="T"/>, or a new one.</summary>
    public static T Fetch<T>(this MonoPool pool)
        where T : class => (T)pool.Fetch(typeof(T));
}
