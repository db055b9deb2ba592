using System.Numerics;
using System.Runtime.InteropServices;

namespace FleetEngine;

/// <summary>The small corner that lines, sprites and particles are made of anew for each picture.</summary>
[StructLayout(LayoutKind.Sequential)]
public record struct FlatVertex(Vector3 Position, Color32 Color, Vector4 Uv);
