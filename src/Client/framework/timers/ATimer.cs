namespace Orv;

/// <summary>Base class of timer handlers. An argument of another type is passed as null.</summary>
public abstract class ATimer<T> : ITimer
    where T : class
{
    public void Handle(object? args) => Run(args as T);

    protected abstract void Run(T? t);
}
