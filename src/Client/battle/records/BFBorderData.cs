using System.Numerics;

namespace FleetClient;

/// <summary>
/// Border of the battlefield. Up and down are along the x axis, left and right along the z axis, with left at +z.
/// </summary>
public sealed class BFBorderData(float length, float width)
{
    /// <summary>Distance from the border to which ships outside it are moved back.</summary>
    private const float BorderOffset = 0f;

    public float Up { get; private set; } = length / 2;

    public float Down { get; private set; } = -length / 2;

    public float Left { get; private set; } = width / 2;

    public float Right { get; private set; } = -width / 2;

    public bool IsOver(Vector3 pos) => pos.X < Down || pos.X > Up || pos.Z > Left || pos.Z < Right;

    /// <summary>
    /// Returns true for a position outside. The correction is the nearest position inside, or zero if the position is
    /// inside.
    /// </summary>
    public bool IsOver(Vector3 pos, out Vector3 correctionPos)
    {
        var clampedPosition = new Vector3(
            Inside(pos.X, Down, Up), 0, Inside(pos.Z, Right, Left));
        var isOutside = clampedPosition.X != pos.X || clampedPosition.Z != pos.Z;
        correctionPos = isOutside ? clampedPosition : default;
        return isOutside;
    }

    public void Destroy() => Up = Down = Left = Right = 0;

    private static float Inside(float value, float min, float max) =>
        MathF.Max(min + BorderOffset, MathF.Min(value, max - BorderOffset));
}
