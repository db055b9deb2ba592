using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Top view of ships with engine sounds, and a listener that circles among them.</summary>
internal sealed class SoundMap : Component, IFrameUpdate
{
    private const float Reach = 500f;
    private const float Orbit = 330f;
    private const float UnitsPerPixel = 1.2f;

    private readonly List<(AudioSource Ship, PanelShape Halo)> ships = [];
    private PanelShape listener = null!;
    private PanelShape nose = null!;

    public bool IsHumming
    {
        set => ships.ForEach(ship => ship.Ship.Owner.Active = value);
    }

    public void FrameUpdate()
    {
        var (sin, cos) = MathF.SinCos((float)Clock.UnscaledNow * 0.5f);
        var ear = AudioListener.Current!.Transform;
        ear.Position = new Vector3(sin, 0f, cos) * Orbit;
        ear.Forward = new Vector3(cos, 0f, -sin);
        listener.UiRect.AnchoredPosition = OnChart(ear.Position);
        nose.UiRect.AnchoredPosition = OnChart(ear.Position + ear.Forward * 45f);
        foreach (var (ship, halo) in ships)
        {
            var share = Maths.Clamp01(1f - Vector3.Distance(ship.Transform.Position, ear.Position) / Reach);
            share = ship.IsPlaying ? share * share : 0f;
            halo.Color = UiTheme.Warning with { A = share * 0.15f };
            halo.Border = UiTheme.Warning with { A = share };
        }
    }

    protected override void OnCreated()
    {
        var orbit = Mark(2f * Orbit / UnitsPerPixel, Color.Clear);
        orbit.Border = UiTheme.Border;
        new SceneObject("Listener", Transform).AddComponent<AudioListener>();
        AddShip("Frigate", 110, new Vector3(-330f, 0f, 60f));
        AddShip("Cruiser", 65, new Vector3(240f, 0f, 250f));
        AddShip("Carrier", 42, new Vector3(150f, 0f, -300f));
        nose = Mark(14f, UiTheme.Accent);
        listener = Mark(34f, UiTheme.Accent);
        Caption(listener, "You 你");
    }

    private static Vector2 OnChart(Vector3 place) => new Vector2(place.X, place.Z) / UnitsPerPixel;

    private void AddShip(string name, int pitch, Vector3 place)
    {
        var halo = Mark(220f, UiTheme.Warning);
        var mark = Mark(26f, UiTheme.Warning);
        halo.UiRect.AnchoredPosition = mark.UiRect.AnchoredPosition = OnChart(place);
        Caption(mark, name);

        var source = new SceneObject(name, Transform).AddComponent<AudioSource>();
        source.Transform.Position = place;
        (source.Clip, source.Loop, source.SpatialBlend, source.MaxDistance) = (Tones.Engine(pitch), true, 1f, Reach);
        source.Owner.Active = false;
        ships.Add((source, halo));
    }

    private PanelShape Mark(float size, Color color)
    {
        var mark = new SceneObject("Mark", Transform).AddComponent<PanelShape>();
        mark.UiRect.PlaceAt(new Vector2(0.5f), Vector2.Zero, new Vector2(size));
        (mark.Color, mark.Cuts, mark.IsRaycastTarget) = (color, new Vector4(size * 0.293f), false);
        return mark;
    }

    private static void Caption(PanelShape mark, string name)
    {
        var label = UiKit.Text(mark, name, UiTheme.SmallSize, TextAnchor.UpperCenter);
        label.UiRect.PlaceAt(new Vector2(0.5f, 1f), new Vector2(0f, -mark.UiRect.Height - 4f), new Vector2(200f, 40f));
    }
}
