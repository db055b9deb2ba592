/*
 * Shows the entities of the logic scene as dots. Each LateUpdate walks the children of Game.Scene,
 * gives every Spark a dot from a reused list, and moves the head to the comet. Nothing is
 * interpolated, so between two logic steps the picture stays the same.
 */
using System.Numerics;
using FleetEngine;
using Orv;

namespace FleetClient.Gallery.Pages;

/// <summary>Draws the comet and its sparks at their positions in the last logic step.</summary>
internal sealed class KernelStage : Component, FleetEngine.ILateUpdate
{
    /// <summary>
    /// Grows to the largest number of sparks shown at once; spare dots are disabled, not destroyed.
    /// </summary>
    private readonly List<Image> dots = [];
    private readonly Sprite dotSprite = CreateDotSprite();
    private Comet comet = null!;
    private Image cometHead = null!;

    public void LateUpdate()
    {
        var currentStep = Game.Scene.GetComponent<StateFrameComponent>()!.CurrentFrame;
        var shownCount = 0;
        foreach (var entity in Game.Scene.Children.Values)
        {
            if (entity is Spark spark)
            {
                // Age in steps times milliseconds per step, as a share of the spark's life.
                // Squaring makes the fade quick at first: at half its life a spark has an alpha of
                // 0.25.
                var remaining = 1f - (currentStep - spark.CreatedStep) * GlobalDefine.FixedDeltaTimeInt / (float)Spark.LifeMs;
                Show(GetOrAddDot(shownCount++), spark.Position, UiTheme.Warning with { A = remaining * remaining });
            }
        }

        for (; shownCount < dots.Count; shownCount++)
        {
            dots[shownCount].Enabled = false;
        }

        Show(cometHead, comet.Position, UiTheme.Accent);
    }

    protected override void OnCreated()
    {
        // The comet adds its sparks to its own parent, so it must be a child of the scene that
        // LateUpdate walks.
        comet = Game.Scene.AddChild<Comet, float>(0f);
        cometHead = Dot(56f);
    }

    private Image GetOrAddDot(int index)
    {
        // One new dot is enough, because the caller's indexes rise from 0 in steps of one.
        if (index == dots.Count)
        {
            dots.Add(Dot(22f));
            // A new dot becomes the last sibling and would cover the comet's head.
            cometHead.Transform.SetAsLastSibling();
        }

        return dots[index];
    }

    private Image Dot(float size)
    {
        var dot = new SceneObject("dot", Transform).AddComponent<Image>();
        dot.UiRect.SetSize(new Vector2(size));
        dot.Sprite = dotSprite;
        dot.IsRaycastTarget = false;
        return dot;
    }

    private void Show(Image dot, Vector2 position, Color color)
    {
        dot.Enabled = true;
        dot.Color = color;
        // The factor 0.42 keeps the path inside the panel: on a width of 1000, x = 1 lies 420 from
        // the anchor.
        dot.UiRect.AnchoredPosition = position * UiRect.Of(this).Size * 0.42f;
    }

    /// <summary>Creates a sprite of a soft white dot.</summary>
    private static Sprite CreateDotSprite()
    {
        const int Size = 32;
        var pixels = new Color32[Size * Size];
        for (var i = 0; i < pixels.Length; i++)
        {
            var distance = new Vector2(i % Size - 15.5f, i / Size - 15.5f).Length() / 16f;
            // Opaque up to a distance of 0.6, then falling evenly to 0 at 1; the corners are
            // beyond 1 and clamp to 0.
            pixels[i] = Color.White with { A = Maths.Clamp01((1f - distance) * 2.5f) };
        }

        var texture = new Texture(Size, Size, "spot");
        texture.Write(pixels);
        return new Sprite(texture);
    }
}
