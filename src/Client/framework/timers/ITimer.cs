namespace Orv;

/// <summary>Handler for the timer types in its <see cref="TimerAttribute"/>.</summary>
public interface ITimer
{
    void Handle(object? args);
}
