/*
 * Draws a fixed set of hulls and beams through Raylib directly, as the bare counterpart of an
 * engine-rendered scene. The constructor does the work that is needed once: it uploads both
 * meshes, computes the ship matrices and copies the engine camera. DrawFrame then issues one draw
 * call per object, opaque hulls first and additive beams after them. Camera and ships are not read
 * again, so later changes to them do not show here.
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
internal sealed unsafe class DrawingBaseline
{
    /// <summary>
    /// Loading the material and uploading meshes need a graphics context, so the window must be
    /// open before an instance is created.
    /// </summary>
    private readonly Material material = Raylib.LoadMaterialDefault();
    private readonly Matrix4x4[] shipMatrices;
    private readonly (Vector3 From, Vector3 To)[] beams;
    private readonly Camera3D camera;
    private readonly Mesh hullMesh;
    private readonly Mesh beamMesh;

    public DrawingBaseline(
        FleetEngine.Mesh sourceMesh, Vector3[] positions, (Vector3 From, Vector3 To)[] beams, Camera engineCamera)
    {
        this.beams = beams;
        hullMesh = UploadMesh(sourceMesh.Vertices, sourceMesh.Indices);
        beamMesh = UploadMesh(
            [
                new Vertex(new Vector3(0, -0.5f, 0), Color32.White, new Vector2(0, 0)),
                new Vertex(new Vector3(0, 0.5f, 0), Color32.White, new Vector2(0, 1)),
                new Vertex(new Vector3(1, -0.5f, 0), Color32.White, new Vector2(1, 0)),
                new Vertex(new Vector3(1, 0.5f, 0), Color32.White, new Vector2(1, 1)),
            ],
            [0, 1, 2, 2, 1, 3]);
        // System.Numerics keeps the translation in the last row, while Raylib expects it in the
        // last column, as in the beam matrices below; hence the transpose.
        shipMatrices = [.. positions.Select(static position => Matrix4x4.Transpose(Matrix4x4.CreateTranslation(position)))];
        Rlgl.SetClipPlanes(engineCamera.Near, engineCamera.Far);
        var eye = engineCamera.Transform.Position;
        camera = new Camera3D(
            eye, eye + engineCamera.Transform.Forward, Vector3.UnitY, engineCamera.FieldOfView, CameraProjection.Perspective);
    }

    public void DrawFrame()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        Raylib.BeginMode3D(camera);
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableDepthMask();
        foreach (ref readonly var shipMatrix in shipMatrices.AsSpan())
        {
            Raylib.DrawMesh(hullMesh, material, shipMatrix);
        }

        Raylib.BeginBlendMode(BlendMode.Additive);
        // Beams still test against the depth of the hulls, but do not write their own, so
        // overlapping beams add up instead of hiding each other.
        Rlgl.DisableDepthMask();
        foreach (var (from, to) in beams)
        {
            var direction = to - from;
            // The side is perpendicular to both the beam and the line to the camera, so the flat
            // quad faces the viewer. Its length of 3 is the beam's width, because the mesh spans
            // -0.5 to 0.5 in y. A beam must not point straight at the camera, since the cross
            // product would then be zero.
            var side = Vector3.Normalize(Vector3.Cross(camera.Position - from, direction)) * 3f;
            // The columns map mesh x to the beam's length, y to its width, and the origin to its
            // start. The vertex (1, 0.5, 0) lands at from + direction + side / 2, which is to +
            // side / 2.
            Raylib.DrawMesh(beamMesh, material, new Matrix4x4(
                direction.X, side.X, 0, from.X,
                direction.Y, side.Y, 0, from.Y,
                direction.Z, side.Z, 0, from.Z,
                0, 0, 0, 1));
        }

        Raylib.EndBlendMode();
        Raylib.EndMode3D();
        Raylib.EndDrawing();
    }

    /// <summary>
    /// Copies a mesh into memory from the library's own allocator, because the library keeps pointers to the arrays.
    /// </summary>
    public static Mesh UploadMesh(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<int> indices)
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
        for (var i = 0; i < vertices.Length; i++)
        {
            ((Vector3*)mesh.Vertices)[i] = vertices[i].Position;
            ((Vector2*)mesh.TexCoords)[i] = new Vector2(vertices[i].Uv0.X, vertices[i].Uv0.Y);
            ((Color32*)mesh.Colors)[i] = vertices[i].Color with { A = 255 };
        }

        for (var i = 0; i < indices.Length; i++)
        {
            // Indices are stored in 16 bits, so a mesh may have at most 65,536 vertices.
            mesh.Indices[i] = (ushort)indices[i];
        }

        Raylib.UploadMesh(ref mesh, false);
        return mesh;
    }

    /// <summary>
    /// The memory is not cleared and not garbage collected, so the caller has to fill every
    /// element.
    /// </summary>
    private static T* Allocate<T>(int count) where T : unmanaged =>
        (T*)NativeMemory.Alloc((nuint)count, (nuint)sizeof(T));
}
