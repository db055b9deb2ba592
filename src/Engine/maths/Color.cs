/*
 * Stores a colour as four floats that are not limited when created or multiplied, so glowing
 * values survive until a conversion to Color32 clamps them. Text is decoded by TryParse, which Hex
 * also uses, and six or eight digits pass through Color32 on the way. Lerp borrows the Vector4
 * conversions to blend all four channels at once.
 */
using System.Numerics;

namespace FleetEngine;

/// <summary>RGBA colour. Channels range from 0 to 1, and may exceed 1 for glowing (HDR) colours.</summary>
public record struct Color(float R, float G, float B, float A = 1f)
{
    public static readonly Color White = new(1, 1, 1);
    public static readonly Color Black = new(0, 0, 0);
    public static readonly Color Clear = new(0, 0, 0, 0);
    public static readonly Color Red = new(1, 0, 0);
    public static readonly Color Green = new(0, 1, 0);
    public static readonly Color Blue = new(0, 0, 1);
    public static readonly Color Yellow = new(1, 1, 0);
    public static readonly Color Grey = new(0.5f, 0.5f, 0.5f);

    public static Color Lerp(Color from, Color to, float fraction) =>
        (Color)Vector4.Lerp(from, to, Maths.Clamp01(fraction));

    /// <summary>Parses "#RGB", "#RRGGBB" or "#RRGGBBAA". The "#" is optional.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        // A failed parse leaves white in the result, so callers must check the return value.
        color = White;
        var digits = text.StartsWith("#") ? text[1..] : text;
        // At most eight hex digits fit a uint exactly, so a valid length can't overflow.
        if (digits.Length is not (3 or 6 or 8)
            || !uint.TryParse(digits, System.Globalization.NumberStyles.AllowHexSpecifier, null, out var bits))
        {
            return false;
        }

        // Each short digit is divided by 15, so "F80" gives 1, 0.533 and 0. Three or six digits
        // yield an opaque colour.
        color = digits.Length switch
        {
            3 => new Color((bits >> 8) / 15f, (bits >> 4 & 15) / 15f, (bits & 15) / 15f),
            6 => new Color32((byte)(bits >> 16), (byte)(bits >> 8), (byte)bits, 255),
            _ => new Color32((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits),
        };
        return true;
    }

    /// <summary>
    /// Converts a hexadecimal colour constant. Throws if it is invalid; use <see cref="TryParse"/> for user input.
    /// </summary>
    public static Color Hex(string text, float alpha = 1f) =>
        TryParse(text, out var color)
            ? color with { A = color.A * alpha }
            : throw new FormatException($"'{text}' is not a valid colour.");

    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);

    /// <summary>
    /// Alpha is scaled too, so this also changes opacity.
    /// </summary>
    public static Color operator *(Color a, float factor) =>
        new(a.R * factor, a.G * factor, a.B * factor, a.A * factor);

    public static implicit operator Vector4(Color color) => new(color.R, color.G, color.B, color.A);

    public static explicit operator Color(Vector4 value) => new(value.X, value.Y, value.Z, value.W);
}
