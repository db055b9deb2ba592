/*
 * Takes a snapshot of what one camera draws and repeats it with plain raylib calls, as the
 * counterpart to a whole engine frame. Building the object runs an engine frame, during which the
 * engine hands its draw list to Draw; the items are sorted into opaque and transparent meshes and
 * uploaded. DrawFrame then needs nothing from the scene, but it shares the window with the engine
 * and so has to tell the engine's graphics that their state has changed.
 */
using System.Numerics;
using FleetEngine;
using FleetEngine.Desktop;
using Raylib_cs;
using Camera = FleetEngine.Camera;
using Material = Raylib_cs.Material;
using Mesh = Raylib_cs.Mesh;

namespace FleetClient.Bench;

/// <summary>
/// Baseline for drawing a battlefield: draws everything a camera sees with the window library alone, one draw call per
/// mesh.
/// </summary>
internal sealed class BattlefieldBaseline : IDrawSource
{
    private readonly Material material = Raylib.LoadMaterialDefault();
    /// <summary>
    /// Spares repeated uploads of a shared mesh. Geometry without a source mesh has no key and gets
    /// an upload per item.
    /// </summary>
    private readonly Dictionary<FleetEngine.Mesh, Mesh> meshes = [];
    private readonly List<(Mesh Mesh, Matrix4x4 Place)> opaqueMeshes = [];
    private readonly List<(Mesh Mesh, Matrix4x4 Place)> transparentMeshes = [];
    private readonly DesktopGraphics graphics;
    private readonly Camera3D raylibCamera;
    private readonly Camera camera;

    /// <summary>
    /// Needs the desktop graphics, since the cast fails for other kinds. Registering last puts this
    /// source behind those already added.
    /// </summary>
    public BattlefieldBaseline(EngineHost engine, Camera camera)
    {
        (this.camera, graphics) = (camera, (DesktopGraphics)engine.Services.Graphics);
        Graphics.Add(this);
        // Runs synchronously, so both lists are complete when the source is removed. Time doesn't
        // advance, so the camera read below matches the recorded items.
        engine.RunFrames(1, 0);
        Graphics.Remove(this);
        var eye = camera.Transform.Position;
        raylibCamera = new Camera3D(
            eye, eye + camera.Transform.Forward, Vector3.UnitY, camera.FieldOfView, CameraProjection.Perspective);
        Rlgl.SetClipPlanes(camera.Near, camera.Far);
    }

    public int Count => opaqueMeshes.Count + transparentMeshes.Count;

    /// <summary>Collects the draw list. Must be the last draw source, so that the list is complete.</summary>
    void IDrawSource.Draw(DrawList drawList)
    {
        // The engine may draw several cameras in a frame; the lists of the others are ignored.
        if (drawList.Camera != camera)
        {
            return;
        }

        foreach (ref readonly var item in drawList.Items)
        {
            (item.Material!.Queue < RenderQueue.FirstTransparent ? opaqueMeshes : transparentMeshes)
                .Add((GetOrUploadMesh(drawList, item), Matrix4x4.Transpose(item.Place)));
        }
    }

    public void DrawFrame()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        Raylib.BeginMode3D(raylibCamera);
        // The previous call left depth writing off for its transparent meshes. Without this,
        // opaque meshes would no longer cover each other by distance.
        Rlgl.EnableDepthMask();
        opaqueMeshes.ForEach(DrawMesh);
        Raylib.BeginBlendMode(BlendMode.Additive);
        Rlgl.DisableDepthMask();
        transparentMeshes.ForEach(DrawMesh);
        Raylib.EndBlendMode();
        Raylib.EndMode3D();
        Raylib.EndDrawing();
        // Raylib has changed the graphics state directly, so whatever the engine remembers of it
        // no longer holds. Without this call the next engine frame could skip settings it needs.
        graphics.InvalidateState();
    }

    private void DrawMesh((Mesh Mesh, Matrix4x4 Place) item) => Raylib.DrawMesh(item.Mesh, material, item.Place);

    private Mesh GetOrUploadMesh(DrawList drawList, in DrawItem item)
    {
        if (item.Mesh is { } sourceMesh)
        {
            return meshes.TryGetValue(sourceMesh, out var uploadedMesh) ? uploadedMesh
                : meshes[sourceMesh] = DrawingBaseline.UploadMesh(sourceMesh.Vertices, sourceMesh.Indices);
        }

        var indices = drawList.FlatIndices.Slice(item.Range.First, item.Range.Count);
        // Unrolls the indices into one vertex each: indices 0, 1, 2, 2, 1, 3 give six vertices,
        // which are then numbered 0 to 5.
        var vertices = new Vertex[indices.Length];
        for (var i = 0; i < indices.Length; i++)
        {
            var vertex = drawList.FlatVertices[indices[i] + item.FirstVertex];
            vertices[i] = new Vertex(vertex.Position, vertex.Color, new Vector2(vertex.Uv.X, vertex.Uv.Y));
        }

        return DrawingBaseline.UploadMesh(vertices, [.. Enumerable.Range(0, vertices.Length)]);
    }
}
