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
    private readonly HashSet<int> newTouches = [];
    private readonly HashSet<int> releasedTouches = [];
    private readonly HashSet<Key> heldKeys = [];
    private readonly List<Key> pressedKeys = [];
    private readonly StringBuilder typedText = new();
    private float wheel;

    public Vector2 Pointer { get; set; }

    public Vector3 Acceleration { get; set; } = -Vector3.UnitZ;

    public Quaternion Attitude { get; set; } = Quaternion.Identity;

    /// <summary>Starts or moves a touch. Finger 0 is the mouse and also moves the pointer.</summary>
    public void Touch(int finger, float x, float y)
    {
        if (touches.TryAdd(finger, default))
        {
            newTouches.Add(finger);
        }

        touches[finger] = new Vector2(x, y);
        Pointer = finger == 0 ? touches[finger] : Pointer;
    }

    public void LiftFinger(int finger)
    {
        if (newTouches.Contains(finger))
        {
            releasedTouches.Add(finger);
        }
        else
        {
            touches.Remove(finger);
        }
    }

    public void Press(Key key)
    {
        heldKeys.Add(key);
        pressedKeys.Add(key);
    }

    public void Release(Key key) => heldKeys.Remove(key);

    public void TypeText(string text) => typedText.Append(text);

    public void ScrollWheel(float notches) => wheel += notches;

    public void Read(InputReading reading)
    {
        (reading.Pointer, reading.Wheel, wheel) = (Pointer, wheel, 0f);
        (reading.Acceleration, reading.Attitude) = (Acceleration, Attitude);
        foreach (var (finger, position) in touches)
        {
            reading.AddTouch(finger, position);
        }

        foreach (var finger in releasedTouches)
        {
            touches.Remove(finger);
        }

        newTouches.Clear();
        releasedTouches.Clear();
        foreach (var key in heldKeys)
        {
            reading.AddHeldKey(key);
        }

        foreach (var key in pressedKeys)
        {
            reading.AddKeyPress(key);
        }

        pressedKeys.Clear();
        foreach (var character in typedText.ToString().EnumerateRunes())
        {
            reading.AddCharacter(character);
        }

        typedText.Clear();
    }
}
