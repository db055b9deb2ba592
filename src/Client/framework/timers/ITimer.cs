namespace Orv;

/// <summary>Handles the timers of the types that its <see cref="TimerAttribute"/> marks name.</summary>
public interface ITimer
{
    void Handle(object? args);
}
