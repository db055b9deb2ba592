namespace FleetEngine;

/// <summary>Where mouse, touches and keys come from. Read once a frame, after the window has polled.</summary>
public interface IInputSource
{
    void Read(InputReading reading);
}
