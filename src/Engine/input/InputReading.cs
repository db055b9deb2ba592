using System.Numerics;
using System.Text;

namespace FleetEngine;

/// <summary>Input of one frame. Cleared before it is passed to the input source.</summary>
public sealed class InputReading
{
    internal bool[] Held { get; } = new bool[Enum.GetValues<Key>().Length];

    internal List<Key> KeyPresses { get; } = [];

    internal List<(int Index, Vector2 Position)> Touches { get; } = [];

    internal StringBuilder TypedText { get; } = new();

    /// <summary>Mouse position in pixels from the bottom left, whether or not a button is down.</summary>
    public Vector2 Pointer { get; set; }

    /// <summary>Wheel notches since the last reading. Positive is away from the user.</summary>
    public float Wheel { get; set; }

    /// <summary>Direction of gravity in the device's own axes, as a unit vector.</summary>
    public Vector3 Acceleration { get; set; }

    /// <summary>Orientation of the device.</summary>
    public Quaternion Attitude { get; set; }

    /// <summary>Reports a touch that is down. The mouse with its button down is finger 0.</summary>
    public void AddTouch(int index, Vector2 position) => Touches.Add((index, position));

    /// <summary>Reports a key that is down.</summary>
    public void AddHeldKey(Key key) => Held[(int)key] = true;

    /// <summary>
    /// Reports a key press since the last reading, including auto-repeats and keys that are already up again.
    /// </summary>
    public void AddKeyPress(Key key) => KeyPresses.Add(key);

    public void AddCharacter(Rune character) => TypedText.Append(character);

    internal bool HasTouch(int index)
    {
        foreach (var touch in Touches)
        {
            if (touch.Index == index)
            {
                return true;
            }
        }

        return false;
    }

    internal void Clear()
    {
        Array.Clear(Held);
        KeyPresses.Clear();
        Touches.Clear();
        TypedText.Clear();
        (Wheel, Acceleration, Attitude) = (0f, -Vector3.UnitZ, Quaternion.Identity);
    }
}
