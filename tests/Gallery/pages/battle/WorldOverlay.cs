using System.Numerics;
using FleetEngine;
using Orv;

namespace FleetClient.Gallery.Pages;

/// <summary>Draws on the field what can be hit, and the cells of those who are near enough to be seen.</summary>
internal sealed class WorldOverlay : Component, IFrameUpdate
{
    private const int Corners = 24;
    private const float CellWidth = AOIManagerComponent.CellSize / 1000f;

    private readonly List<LineRenderer> lines = [];
    private readonly Vector3[] points = new Vector3[Corners + 1];
    private readonly Material material = new(Shader.Find("Battle/Flame"));
    private int used;

    public void FrameUpdate()
    {
        used = 0;
        var units = ZoneSceneManagerComponent.Instance?.Get(1)?.GetComponent<UnitComponent>()?.AllUnits ?? [];
        foreach (var unit in units)
        {
            if (unit.GetComponent<CollisionComponent>() is { IsEnable: true } body)
            {
                body.CollisionShapes.ForEach(Draw);
            }

            if (unit.GetComponent<AOIEntity>() is { Cell: not null })
            {
                DrawCell(unit.Position);
            }
        }

        Hide();
    }

    protected override void OnDisabled()
    {
        used = 0;
        Hide();
    }

    private void Draw(CollisionShape shape)
    {
        if (shape is BoxShape box)
        {
            var half = box.halfExtents;
            Draw(UiTheme.Accent, 0.6f,
            [
                Corner(-1, -1), Corner(1, -1), Corner(1, 1), Corner(-1, 1), Corner(-1, -1),
            ]);

            Vector3 Corner(int x, int z) =>
                box.pos + Vector3.Transform(new Vector3(x * half.X, 0, z * half.Z), box.rotation);
        }
        else if (shape is SphereShape ball)
        {
            for (var i = 0; i <= Corners; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * i / Corners);
                points[i] = ball.RealPos + (new Vector3(cos, 0, sin) * ball.radius);
            }

            Draw(UiTheme.Accent, 0.6f, points);
        }
    }

    private void DrawCell(Vector3 place)
    {
        var (x, z) = (Begin(place.X), Begin(place.Z));
        var (right, far) = (x + CellWidth, z + CellWidth);
        Draw(UiTheme.Border, 0.8f,
        [
            new(x, place.Y, z), new(right, place.Y, z), new(right, place.Y, far), new(x, place.Y, far), new(x, place.Y, z),
        ]);

        static float Begin(float place) => MathF.Floor(place / CellWidth) * CellWidth;
    }

    private void Draw(Color color, float width, ReadOnlySpan<Vector3> way)
    {
        if (used == lines.Count)
        {
            var added = new SceneObject("outline", Transform).AddComponent<LineRenderer>();
            added.Material = material;
            lines.Add(added);
        }

        var line = lines[used++];
        (line.StartColor, line.EndColor, line.StartWidth, line.EndWidth) = (color, color, width, width);
        line.SetPoints(way);
        line.Owner.Active = true;
    }

    private void Hide()
    {
        for (var i = used; i < lines.Count; i++)
        {
            lines[i].Owner.Active = false;
        }
    }
}
