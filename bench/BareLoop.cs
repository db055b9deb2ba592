/*
 * Draws a fixed set of hulls and beams through raylib as a yardstick for the engine's renderer.
 * The constructor uploads the hull and a unit square and prepares the matrices of the ships;
 * DrawFrame then draws the hulls and stretches the square over each beam. Upload also serves other
 * baselines. All of it needs an open window, because meshes and material live in its graphics
 * context.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using FleetEngine;
using Raylib_cs;
using Camera = FleetEngine.Camera;
using Material = Raylib_cs.Material;
using Mesh = Raylib_cs.Mesh;

namespace FleetClient.Bench;

/// <summary>Baseline for rendering: draws hulls and beams with the window library alone, one draw call each.</summary>
internal sealed unsafe class BareLoop
{
    private readonly Material material = Raylib.LoadMaterialDefault();
    private readonly Matrix4x4[] ships;
    private readonly (Vector3 From, Vector3 To)[] beams;
    private readonly Camera3D camera;
    private readonly Mesh hull;
    private readonly Mesh square;

    public BareLoop(FleetEngine.Mesh source, Vector3[] places, (Vector3 From, Vector3 To)[] beams, Camera view)
    {
        this.beams = beams;
        hull = Upload(source.Vertices, source.Indices);
        // The square runs from 0 to 1 along x and is centred on y, so the beam matrix can map x to
        // the beam's length and y to its width.
        square = Upload(
            [
                new Vertex(new Vector3(0, -0.5f, 0), Color32.White, new Vector2(0, 0)),
                new Vertex(new Vector3(0, 0.5f, 0), Color32.White, new Vector2(0, 1)),
                new Vertex(new Vector3(1, -0.5f, 0), Color32.White, new Vector2(1, 0)),
                new Vertex(new Vector3(1, 0.5f, 0), Color32.White, new Vector2(1, 1)),
            ],
            [0, 1, 2, 2, 1, 3]);
        ships = [.. places.Select(static place => Matrix4x4.Transpose(Matrix4x4.CreateTranslation(place)))];
        // The clip planes are global to the library and are read when 3D mode begins, so they must
        // be set before the first frame.
        Rlgl.SetClipPlanes(view.Near, view.Far);
        var eye = view.Transform.Position;
        camera = new Camera3D(
            eye, eye + view.Transform.Forward, Vector3.UnitY, view.FieldOfView, CameraProjection.Perspective);
    }

    public void DrawFrame()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        Raylib.BeginMode3D(camera);
        // Without culling, beams and hulls show from both sides, whichever way their triangles
        // wind.
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableDepthMask();
        foreach (ref readonly var place in ships.AsSpan())
        {
            Raylib.DrawMesh(hull, material, place);
        }

        Raylib.BeginBlendMode(BlendMode.Additive);
        // Beams still hide behind hulls but leave no depth, so crossing beams add up. The next
        // frame turns the mask on again before the hulls.
        Rlgl.DisableDepthMask();
        foreach (var (from, to) in beams)
        {
            var along = to - from;
            // The cross product is at right angles to the beam and to the line of sight, which
            // turns the flat strip towards the camera. Its length of 3 is the beam's width: corner
            // (1, 0.5, 0) lands at the end point plus 1.5 sideways.
            var side = Vector3.Normalize(Vector3.Cross(camera.Position - from, along)) * 3f;
            Raylib.DrawMesh(square, material, new Matrix4x4(
                along.X, side.X, 0, from.X,
                along.Y, side.Y, 0, from.Y,
                along.Z, side.Z, 0, from.Z,
                0, 0, 0, 1));
        }

        Raylib.EndBlendMode();
        Raylib.EndMode3D();
        Raylib.EndDrawing();
    }

    /// <summary>
    /// Copies a mesh into memory from the library's own allocator, because the library keeps pointers to the arrays.
    /// </summary>
    public static Mesh Upload(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<int> indices)
    {
        var mesh = new Mesh
        {
            VertexCount = vertices.Length,
            TriangleCount = indices.Length / 3,
            Vertices = Allocate<float>(vertices.Length * 3),
            TexCoords = Allocate<float>(vertices.Length * 2),
            Colors = Allocate<byte>(vertices.Length * 4),
            Indices = Allocate<ushort>(indices.Length),
        };
        // The casts write whole structs into the packed arrays: three floats, two floats and four
        // bytes per vertex. Alpha is forced to 255, so vertex colours don't dim a mesh.
        for (var i = 0; i < vertices.Length; i++)
        {
            ((Vector3*)mesh.Vertices)[i] = vertices[i].Position;
            ((Vector2*)mesh.TexCoords)[i] = new Vector2(vertices[i].Uv0.X, vertices[i].Uv0.Y);
            ((Color32*)mesh.Colors)[i] = vertices[i].Color with { A = 255 };
        }

        for (var i = 0; i < indices.Length; i++)
        {
            // The library's indices have 16 bits, so a mesh must keep its indices within 0 to
            // 65,535.
            mesh.Indices[i] = (ushort)indices[i];
        }

        // The upload writes the buffer ids into the struct, so the copy returned must be taken
        // afterwards.
        Raylib.UploadMesh(ref mesh, false);
        return mesh;
    }

    /// <summary>
    /// The memory comes uninitialised, so Upload has to fill every element.
    /// </summary>
    private static T* Allocate<T>(int count) where T : unmanaged =>
        (T*)NativeMemory.Alloc((nuint)count, (nuint)sizeof(T));
}
