using System.Numerics;
using System.Text;

namespace FleetEngine;

/// <summary>
/// Input source for tests and headless runs, driven by code. Keys and touches stay down until released. A touch that begins
/// and ends between two frames is reported as down in one frame and as released in the next.
/// </summary>
public sealed class HeadlessInput : IInputSource
{
    private readonly Dictionary<int, Vector2> touches = [];
    private readonly HashSet<int> unseen = [];
    private readonly HashSet<int> lifting = [];
    private readonly HashSet<Key> keys = [];
    private readonly List<Key> struck = [];
    private readonly StringBuilder typed = new();
    private float wheel;

    public Vector2 Pointer { get; set; }

    public Vector3 Acceleration { get; set; } = -Vector3.UnitZ;

    public Quaternion Attitude { get; set; } = Quaternion.Identity;

    /// <summary>Starts or moves a touch. Finger 0 is the mouse and also moves the pointer.</summary>
    public void Touch(int finger, float x, float y)
    {
        if (touches.TryAdd(finger, default))
        {
            unseen.Add(finger);
        }

        touches[finger] = new Vector2(x, y);
        Pointer = finger == 0 ? touches[finger] : Pointer;
    }

    public void Lift(int finger)
    {
        if (unseen.Contains(finger))
        {
            lifting.Add(finger);
        }
        else
        {
            touches.Remove(finger);
        }
    }

    public void Press(Key key)
    {
        keys.Add(key);
        struck.Add(key);
    }

    public void Release(Key key) => keys.Remove(key);

    public void Type(string text) => typed.Append(text);

    public void TurnWheel(float notches) => wheel += notches;

    public void Read(InputReading reading)
    {
        (reading.Pointer, reading.Wheel, wheel) = (Pointer, wheel, 0f);
        (reading.Acceleration, reading.Attitude) = (Acceleration, Attitude);
        foreach (var (finger, position) in touches)
        {
            reading.Touch(finger, position);
        }

        foreach (var finger in lifting)
        {
            touches.Remove(finger);
        }

        unseen.Clear();
        lifting.Clear();
        foreach (var key in keys)
        {
            reading.Hold(key);
        }

        foreach (var key in struck)
        {
            reading.Strike(key);
        }

        struck.Clear();
        foreach (var character in typed.ToString().EnumerateRunes())
        {
            reading.Type(character);
        }

        typed.Clear();
    }
}
