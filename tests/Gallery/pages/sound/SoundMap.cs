using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery.Pages;

/// <summary>Top view of ships with engine sounds, and a listener that circles among them.</summary>
internal sealed class SoundMap : Component, IFrameUpdate
{
    private const float Reach = 500f;
    private const float OrbitRadius = 330f;
    private const float UnitsPerPixel = 1.2f;

    private readonly List<(AudioSource Ship, PanelShape Halo)> ships = [];
    private PanelShape listener = null!;
    private PanelShape directionMarker = null!;

    public bool HasEngineSounds
    {
        set => ships.ForEach(ship => ship.Ship.Owner.Active = value);
    }

    public void FrameUpdate()
    {
        var (sin, cos) = MathF.SinCos((float)Clock.UnscaledNow * 0.5f);
        var listenerTransform = AudioListener.Current!.Transform;
        listenerTransform.Position = new Vector3(sin, 0f, cos) * OrbitRadius;
        listenerTransform.Forward = new Vector3(cos, 0f, -sin);
        listener.UiRect.AnchoredPosition = ToMapPosition(listenerTransform.Position);
        directionMarker.UiRect.AnchoredPosition = ToMapPosition(listenerTransform.Position + listenerTransform.Forward * 45f);
        foreach (var (ship, halo) in ships)
        {
            var loudness = Maths.Clamp01(1f - Vector3.Distance(ship.Transform.Position, listenerTransform.Position) / Reach);
            loudness = ship.IsPlaying ? loudness * loudness : 0f;
            halo.Color = UiTheme.Warning with { A = loudness * 0.15f };
            halo.Border = UiTheme.Warning with { A = loudness };
        }
    }

    protected override void OnCreated()
    {
        var orbitRing = AddMarker(2f * OrbitRadius / UnitsPerPixel, Color.Clear);
        orbitRing.Border = UiTheme.Border;
        new SceneObject("Listener", Transform).AddComponent<AudioListener>();
        AddShip("Frigate", 110, new Vector3(-330f, 0f, 60f));
        AddShip("Cruiser", 65, new Vector3(240f, 0f, 250f));
        AddShip("Carrier", 42, new Vector3(150f, 0f, -300f));
        directionMarker = AddMarker(14f, UiTheme.Accent);
        listener = AddMarker(34f, UiTheme.Accent);
        AddCaption(listener, "You 你");
    }

    private static Vector2 ToMapPosition(Vector3 position) => new Vector2(position.X, position.Z) / UnitsPerPixel;

    private void AddShip(string name, int frequency, Vector3 position)
    {
        var halo = AddMarker(220f, UiTheme.Warning);
        var marker = AddMarker(26f, UiTheme.Warning);
        halo.UiRect.AnchoredPosition = marker.UiRect.AnchoredPosition = ToMapPosition(position);
        AddCaption(marker, name);

        var source = new SceneObject(name, Transform).AddComponent<AudioSource>();
        source.Transform.Position = position;
        (source.Clip, source.Loop, source.SpatialBlend, source.MaxDistance) =
            (ToneGenerator.CreateEngine(frequency), true, 1f, Reach);
        source.Owner.Active = false;
        ships.Add((source, halo));
    }

    private PanelShape AddMarker(float size, Color color)
    {
        var marker = new SceneObject("Mark", Transform).AddComponent<PanelShape>();
        marker.UiRect.PlaceAt(new Vector2(0.5f), Vector2.Zero, new Vector2(size));
        (marker.Color, marker.Cuts, marker.IsRaycastTarget) = (color, new Vector4(size * 0.293f), false);
        return marker;
    }

    private static void AddCaption(PanelShape marker, string name)
    {
        var label = UiKit.Text(marker, name, UiTheme.SmallSize, TextAnchor.UpperCenter);
        label.UiRect.PlaceAt(new Vector2(0.5f, 1f), new Vector2(0f, -marker.UiRect.Height - 4f), new Vector2(200f, 40f));
    }
}
