using System.Numerics;
using System.Text;

namespace FleetEngine;

/// <summary>What a source tells of one frame. It is empty when the source gets it.</summary>
public sealed class InputReading
{
    internal bool[] Held { get; } = new bool[Enum.GetValues<Key>().Length];

    internal List<Key> Struck { get; } = [];

    internal List<(int Index, Vector2 Position)> Touches { get; } = [];

    internal StringBuilder Typed { get; } = new();

    /// <summary>Where the mouse is, pressed or not, in pixels from the bottom left.</summary>
    public Vector2 Pointer { get; set; }

    /// <summary>Notches since the last reading, positive away from the person.</summary>
    public float Wheel { get; set; }

    /// <summary>The pull of gravity in the device's own axes, 1 long.</summary>
    public Vector3 Acceleration { get; set; }

    /// <summary>How the device is held.</summary>
    public Quaternion Attitude { get; set; }

    /// <summary>Tells of a finger that is down; the pressed mouse is finger 0.</summary>
    public void Touch(int index, Vector2 position) => Touches.Add((index, position));

    /// <summary>Tells of a key that is down.</summary>
    public void Hold(Key key) => Held[(int)key] = true;

    /// <summary>
    /// Tells of a key that went down since the last reading, even if it is up again, or that repeats.
    /// </summary>
    public void Strike(Key key) => Struck.Add(key);

    public void Type(Rune character) => Typed.Append(character);

    internal bool IsTouched(int index)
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
        Struck.Clear();
        Touches.Clear();
        Typed.Clear();
        (Wheel, Acceleration, Attitude) = (0f, -Vector3.UnitZ, Quaternion.Identity);
    }
}
