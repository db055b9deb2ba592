/*
 * Shows three cards that combine 3D content with UI. A separate studio with its own camera renders
 * a ship into one texture, which the first card shows as it is and the second shows behind a mask.
 * The third card has particles between its background and its text. This layering rests on sorting
 * orders: the front canvas of each card has order 2 and the particles have order 1, so front
 * canvases stay on top of whatever is added to the card later.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient.Gallery;

/// <summary>3D ships and particles inside UI panels: as a render texture, behind a mask, and between two canvases.</summary>
internal sealed class PanelEffectsPage : UiPage
{
    private static readonly Vector2 cardSize = new(560f, 760f);
    private static readonly Vector2 pictureSize = new(500f, 500f);

    /// <summary>
    /// Shared by both pictures of the ship, so a change to it affects both cards.
    /// </summary>
    private readonly Material additiveMaterial = new(Shader.Find("UI/Additive"));

    public override string Title => "UI: effects in panels";

    public override int Order => 14;

    protected override void Open(Canvas canvas)
    {
        // Has twice the side length of the 500 × 500 area in which the first card shows it.
        var picture = new RenderTexture(1000, 1000, hasDepth: true, samples: 4);
        // The studio goes beside the canvas, not into it, so the canvas needs a parent.
        AddStudio(canvas.Transform.Parent!).Target = picture;

        var cameraCard = AddCard(canvas, -1, "A camera's picture", "Inspect 检视");
        AddImage(cameraCard, picture).UiRect.PlaceAt(new Vector2(0.5f, 1f), new Vector2(0f, -110f), pictureSize);

        var maskedCard = AddCard(canvas, 0, "Behind a mask", "Promote 晋升");
        var badge = AddBadge(maskedCard, UiTheme.Space);
        // The picture is a child of this badge, so the mask applies to it. With margins of -40 it
        // measures 420 + 80 = 500, the same size as on the first card.
        badge.Owner.AddComponent<ShapeMask>();
        AddImage(badge, picture).UiRect.Fill(-40f, -40f, -40f, -40f);
        // A second badge in the same place, with a clear fill, comes after the picture and so
        // draws its border over it.
        AddBadge(maskedCard, Color.Clear);

        AddSparks(AddCard(canvas, 1, "Particles between", "Collect 领取"));
    }

    /// <summary>Adds a panel whose texts and button are drawn in front of its effects.</summary>
    private static PanelShape AddCard(Canvas canvas, int column, string title, string action)
    {
        var card = UiKit.Panel(canvas, title);
        // Columns -1, 0 and 1 end up at x = -620, 0 and 620, which leaves gaps of 60 between cards
        // 560 wide.
        card.UiRect.PlaceAt(new Vector2(0.5f), new Vector2(column * (cardSize.X + 60f), 0f), cardSize);
        // Has to remain the first child of the card, because AddSparks finds it by index 0.
        var front = new SceneObject("Front", card.Transform).AddComponent<Canvas>();
        (front.OverridesSorting, front.SortingOrder) = (true, 2);
        front.UiRect.Fill();
        var titleLabel = UiKit.Text(front, title, UiTheme.BodySize, TextAnchor.MiddleCenter);
        // The margins take 660 + 20 of the card's height of 760 and leave a strip 80 high for the
        // title.
        titleLabel.UiRect.Fill(20f, cardSize.Y - 100f, 20f, 20f);
        var button = UiKit.Button(front, action);
        UiRect.Of(button).PlaceAt(
            new Vector2(0.5f, 0f), new Vector2(0f, 40f), new Vector2(360f, UiTheme.ControlHeight));
        return card;
    }

    private static PanelShape AddBadge(Component card, Color color)
    {
        var badge = new SceneObject("Badge", card.Transform).AddComponent<PanelShape>();
        badge.UiRect.PlaceAt(new Vector2(0.5f, 1f), new Vector2(0f, -150f), new Vector2(420f));
        (badge.Color, badge.Border, badge.Cuts) = (color, UiTheme.Accent, new Vector4(123f));
        return badge;
    }

    private RawImage AddImage(Component parent, Texture picture)
    {
        var image = new SceneObject("Picture", parent.Transform).AddComponent<RawImage>();
        (image.Picture, image.Material, image.IsRaycastTarget) = (picture, additiveMaterial, false);
        return image;
    }

    /// <summary>Adds a rotating ship with its own camera, far away from the rest of the scene.</summary>
    private static Camera AddStudio(Transform parent)
    {
        var studio = new SceneObject("Studio", parent).Transform;
        // Sets all three coordinates to -10000, which keeps the ship out of view of other cameras
        // and other objects out of this picture.
        studio.Position = new Vector3(-10000f);
        var ship = Ships.Add(studio, new HullRecipe { Length = 44 }, Ships.Own, Vector3.Zero, 0f);
        ship.Owner.AddComponent<ConstantRotation>().DegreesPerSecond = new Vector3(0f, 24f, 0f);
        var sun = new SceneObject("Lamp", studio).AddComponent<Light>();
        sun.Transform.Euler = new Vector3(42f, 128f, 0f);

        var camera = new SceneObject("Camera", studio).AddComponent<Camera>();
        (camera.ClearMode, camera.Background, camera.FieldOfView) = (ClearMode.Color, Color.Clear, 34f);
        camera.Transform.LocalPosition = new Vector3(0f, 38f, -92f);
        // Needs the camera's position from the line before, since the direction is worked out from
        // there. The camera is returned without a target; the caller sets it.
        camera.Transform.LookAt(studio.Position);
        return camera;
    }

    /// <summary>Adds particles that are drawn in front of the panel but behind its text.</summary>
    private static void AddSparks(PanelShape card)
    {
        var sparksObject = new SceneObject("Sparks", card.Transform);
        UiRect.Of(sparksObject).PlaceAt(new Vector2(0.5f), new Vector2(0f, -150f), Vector2.Zero);
        // A quarter turn about X lays the object's Z axis into the plane of the card.
        sparksObject.Transform.LocalEuler = new Vector3(-90f, 0f, 0f);
        var sparks = sparksObject.AddComponent<ParticleSystem>();
        sparks.Renderer.SortOrder = 1;
        (sparks.Main.Lifetime, sparks.Main.Speed) = (new ValueRange(1.2f, 2.4f), new ValueRange(60f, 190f));
        (sparks.Main.Size, sparks.Main.Color) = (new ValueRange(10f, 46f), UiTheme.Warning);
        // With lifetimes of 1.2 to 2.4 seconds, this keeps roughly 55 to 110 particles alive.
        sparks.Emission.RateOverTime = 46f;
        (sparks.Shape.Radius, sparks.Shape.Angle) = (170f, 8f);
        sparks.ColorOverLife.Enabled = true;
        // White at both ends leaves the hue alone, so only the opacity falls over a particle's
        // life.
        sparks.ColorOverLife.Colors = new FleetEngine.Gradient(Color.White, Color.White with { A = 0f });

        // The amount goes onto the front canvas, so that it is drawn over the sparks.
        var front = card.Transform.GetChild(0).GetComponent<Canvas>()!;
        var amountLabel = UiKit.Text(front, "× 250", 96f, TextAnchor.MiddleCenter);
        amountLabel.UiRect.PlaceAt(new Vector2(0.5f), new Vector2(0f, 20f), new Vector2(500f, 140f));
    }
}
