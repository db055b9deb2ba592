namespace FleetEngine;

/// <summary>
/// Source of mouse, touch and keyboard input. Read once per frame, after the window has polled its events.
/// </summary>
public interface IInputSource
{
    void Read(InputReading reading);
}
