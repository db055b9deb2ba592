using System.Numerics;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>
/// Small vertex type for geometry that is generated anew for each image, such as lines, sprites and particles.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
public record struct DynamicVertex(Vector3 Position, Color32 Color, Vector4 Uv);
