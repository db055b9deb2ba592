using System.Numerics;

namespace FleetEngine;

/// <summary>An object with shader property values: a material or a property block.</summary>
public interface IPropertyHolder
{
    PropertyBlock Properties { get; }
}

/// <summary>
/// Reads and writes shader property values of materials and property blocks. Missing values are read as zero or null.
/// </summary>
public static class PropertyAccess
{
    public static void SetFloat(this IPropertyHolder holder, PropertyId id, float value) =>
        holder.Properties.Set(id, new Vector4(value, 0, 0, 0));

    /// <summary>Sets an integer property. It is stored as a float, so only exact up to 16 million.</summary>
    public static void SetInt(this IPropertyHolder holder, PropertyId id, int value) => holder.SetFloat(id, value);

    public static void SetVector(this IPropertyHolder holder, PropertyId id, Vector4 value) =>
        holder.Properties.Set(id, value);

    public static void SetColor(this IPropertyHolder holder, PropertyId id, Color value) =>
        holder.Properties.Set(id, value);

    public static void SetTexture(this IPropertyHolder holder, PropertyId id, Texture? value) =>
        holder.Properties.Set(id, default, value);

    /// <summary>Sets how often a texture repeats across the surface.</summary>
    public static void SetTextureScale(this IPropertyHolder holder, PropertyId id, Vector2 scale) =>
        holder.SetVector(id.ScaleAndOffset,
            new Vector4(scale, holder.ScaleAndOffset(id).Z, holder.ScaleAndOffset(id).W));

    public static void SetTextureOffset(this IPropertyHolder holder, PropertyId id, Vector2 offset) =>
        holder.SetVector(id.ScaleAndOffset,
            new Vector4(holder.ScaleAndOffset(id).X, holder.ScaleAndOffset(id).Y, offset.X, offset.Y));

    public static bool HasProperty(this IPropertyHolder holder, PropertyId id) => holder.Properties.TryGet(id, out _);

    public static float GetFloat(this IPropertyHolder holder, PropertyId id) => holder.GetVector(id).X;

    public static int GetInt(this IPropertyHolder holder, PropertyId id) => Maths.ToInt(holder.GetVector(id).X);

    public static Vector4 GetVector(this IPropertyHolder holder, PropertyId id) =>
        holder.Properties.TryGet(id, out var value) ? value.Vector : default;

    public static Color GetColor(this IPropertyHolder holder, PropertyId id) => (Color)holder.GetVector(id);

    public static Texture? GetTexture(this IPropertyHolder holder, PropertyId id) =>
        holder.Properties.TryGet(id, out var value) && EngineObject.Exists(value.Texture) ? value.Texture : null;

    public static Vector2 GetTextureScale(this IPropertyHolder holder, PropertyId id) =>
        new(holder.ScaleAndOffset(id).X, holder.ScaleAndOffset(id).Y);

    public static Vector2 GetTextureOffset(this IPropertyHolder holder, PropertyId id) =>
        new(holder.ScaleAndOffset(id).Z, holder.ScaleAndOffset(id).W);

    private static Vector4 ScaleAndOffset(this IPropertyHolder holder, PropertyId id) =>
        holder.Properties.TryGet(id.ScaleAndOffset, out var value) ? value.Vector : new Vector4(1, 1, 0, 0);
}
