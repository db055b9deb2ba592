namespace Orv;

/// <summary>Base of timer handlers. An argument of another class arrives as none.</summary>
public abstract class ATimer<T> : ITimer
    where T : class
{
    public void Handle(object? args) => Run(args as T);

    protected abstract void Run(T? t);
}
