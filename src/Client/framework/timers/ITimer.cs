namespace Orv;

/// <summary>
/// Handler that runs when a timer is due. Its <see cref="TimerAttribute"/> lists the timer types that it handles.
/// </summary>
public interface ITimer
{
    void Handle(object? args);
}
