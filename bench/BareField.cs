/*
 * Records the draw list of one engine frame and replays it through raylib, to show what the same
 * objects cost without the engine. The constructor registers the object as a draw source, runs a
 * frame so that the engine calls back into Draw, and unregisters it. After that the two lists and
 * the view stay fixed, so each DrawFrame draws the same snapshot even if the scene moves on.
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
internal sealed class BareField : IDrawSource
{
    private readonly Material material = Raylib.LoadMaterialDefault();
    /// <summary>
    /// Keyed by source mesh, so that a mesh shared by many items is uploaded once.
    /// </summary>
    private readonly Dictionary<FleetEngine.Mesh, Mesh> meshes = [];
    private readonly List<(Mesh Mesh, Matrix4x4 Place)> solid = [];
    private readonly List<(Mesh Mesh, Matrix4x4 Place)> clear = [];
    private readonly DesktopGraphics graphics;
    private readonly Camera3D view;
    private readonly Camera camera;

    public BareField(EngineHost engine, Camera camera)
    {
        (this.camera, graphics) = (camera, (DesktopGraphics)engine.Services.Graphics);
        // The lists fill during this one frame, so it must run while the source is registered. The
        // zero time step keeps the snapshot at the current moment.
        Graphics.Add(this);
        engine.RunFrames(1, 0);
        Graphics.Remove(this);
        var eye = camera.Transform.Position;
        view = new Camera3D(
            eye, eye + camera.Transform.Forward, Vector3.UnitY, camera.FieldOfView, CameraProjection.Perspective);
        Rlgl.SetClipPlanes(camera.Near, camera.Far);
    }

    public int Count => solid.Count + clear.Count;

    /// <summary>Collects the draw list. Must be the last draw source, so that the list is complete.</summary>
    void IDrawSource.Draw(DrawList list)
    {
        if (list.Camera != camera)
        {
            return;
        }

        // System.Numerics keeps a translation in the fourth row, raylib in the fourth column,
        // hence the transposed place.
        foreach (ref readonly var item in list.Items)
        {
            (item.Material!.Queue < RenderQueue.FirstTransparent ? solid : clear)
                .Add((MeshOf(list, item), Matrix4x4.Transpose(item.Place)));
        }
    }

    public void DrawFrame()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        Raylib.BeginMode3D(view);
        Rlgl.EnableDepthMask();
        solid.ForEach(Draw);
        Raylib.BeginBlendMode(BlendMode.Additive);
        // Transparent meshes are tested against the depth of the solid ones but write none, so
        // they can't hide each other.
        Rlgl.DisableDepthMask();
        clear.ForEach(Draw);
        Raylib.EndBlendMode();
        Raylib.EndMode3D();
        Raylib.EndDrawing();
        graphics.InvalidateState();
    }

    private void Draw((Mesh Mesh, Matrix4x4 Place) thing) => Raylib.DrawMesh(thing.Mesh, material, thing.Place);

    private Mesh MeshOf(DrawList list, in DrawItem item)
    {
        if (item.Mesh is { } source)
        {
            return meshes.TryGetValue(source, out var known) ? known
                : meshes[source] = BareLoop.Upload(source.Vertices, source.Indices);
        }

        // An item without a mesh points into the list's shared arrays, and its indices count from
        // FirstVertex: index 2 with FirstVertex 100 reads vertex 102.
        var corners = list.FlatIndices.Slice(item.Range.First, item.Range.Count);
        var vertices = new Vertex[corners.Length];
        for (var i = 0; i < corners.Length; i++)
        {
            var corner = list.FlatVertices[corners[i] + item.FirstVertex];
            vertices[i] = new Vertex(corner.Position, corner.Color, new Vector2(corner.Uv.X, corner.Uv.Y));
        }

        return BareLoop.Upload(vertices, [.. Enumerable.Range(0, vertices.Length)]);
    }
}
