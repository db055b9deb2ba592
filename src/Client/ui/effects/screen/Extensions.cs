using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Helper functions for full-screen drawing and for comparing rectangles.</summary>
public static class Extensions
{
    /// <summary>Half the distance between 1 and the next smaller float.</summary>
    public const float EPSILON01 = 5.960464477539063e-08f;

    private static readonly PropertyId mainTexture = PropertyId.FromName("_MainTex");
    private static Mesh? fullscreenTriangle;

    /// <summary>A single triangle that covers the whole screen, in clip-space coordinates.</summary>
    public static Mesh FullscreenTriangle
    {
        get
        {
            if (!EngineObject.Exists(fullscreenTriangle))
            {
                fullscreenTriangle = new Mesh("Fullscreen Triangle");
                var vertices = fullscreenTriangle.WriteVertices(3);
                vertices[0] = new Vertex(new Vector3(-1f, -1f, 0f), Color32.White, default);
                vertices[1] = new Vertex(new Vector3(-1f, 3f, 0f), Color32.White, new Vector2(0f, 2f));
                vertices[2] = new Vertex(new Vector3(3f, -1f, 0f), Color32.White, new Vector2(2f, 0f));
                ((ReadOnlySpan<int>)[0, 1, 2]).CopyTo(fullscreenTriangle.WriteIndices(3));
            }

            return fullscreenTriangle;
        }
    }

    /// <summary>Adds a command that draws one texture over another with a material pass.</summary>
    public static void BlitFullscreenTriangle(
        this CommandList cmd, ImageSource source, ImageSource destination, Material material, int pass)
    {
        cmd.SetGlobalTexture(mainTexture, source);
        cmd.Draw(FullscreenTriangle, Matrix4x4.Identity, material, pass, destination);
    }

    public static bool QuickApproximate(float a, float b) => MathF.Abs(b - a) < EPSILON01;

    public static bool Approximately(this Rect a, Rect b) => QuickApproximate(a.X, b.X) && QuickApproximate(a.Y, b.Y)
        && QuickApproximate(a.Width, b.Width) && QuickApproximate(a.Height, b.Height);

    /// <summary>Converts a rectangle to a vector: left, bottom, right, top.</summary>
    public static Vector4 ToMinMaxVector(this Rect rect) => new(rect.Min, rect.Max.X, rect.Max.Y);

    /// <summary>Converts a rectangle to a vector: left, bottom, width, height.</summary>
    public static Vector4 ToVector4(this Rect rect) => new(rect.X, rect.Y, rect.Width, rect.Height);
}
