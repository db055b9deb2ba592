namespace Orv;

/// <summary>
/// Base class of timer handlers. Receives the argument passed when the timer was started, or null if that has another type.
/// </summary>
public abstract class ATimer<T> : ITimer
    where T : class
{
    public void Handle(object? args) => Run(args as T);

    protected abstract void Run(T? t);
}
