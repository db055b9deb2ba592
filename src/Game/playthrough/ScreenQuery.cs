using System.Numerics;
using FleetEngine;

namespace FleetClient.Game;

/// <summary>Finds UI elements that are visible and can be tapped.</summary>
internal static class ScreenQuery
{
    private const float LeastAlpha = 0.95f;
    private const int MostTexts = 20;

    private static readonly List<UiRect> all = [];

    /// <summary>
    /// Returns the centre of a visible element in pixels, or null if there is none. With <paramref name="toTouch"/>, it must
    /// not be covered.
    /// </summary>
    public static Vector2? Find(string name, bool toTouch)
    {
        all.Clear();
        SceneObject.FindComponents(all);
        var names = name.Split('/');
        foreach (var rect in all)
        {
            if (IsNamed(rect.Transform, names) && PlaceOf(rect, toTouch) is { } place)
            {
                return place;
            }
        }

        return null;
    }

    /// <summary>Returns the visible texts, for error messages.</summary>
    public static string Read() => string.Join(" | ", Texts().Take(MostTexts));

    /// <summary>Returns a visible Chinese text if the game runs in English. Null if there is none.</summary>
    public static string? FindChinese() =>
        PlayerLanguage.IsEnglish ? Texts().FirstOrDefault(static text => text.Any(Sentences.IsChinese)) : null;

    private static IEnumerable<string> Texts()
    {
        var labels = new List<Label>();
        SceneObject.FindComponents(labels);
        return labels.Where(static label => PlaceOf(label.UiRect, toTouch: false) is not null)
            .Select(static label => label.Text).Where(static text => !string.IsNullOrWhiteSpace(text));
    }

    /// <summary>
    /// Checks the element's own name (last) and those of its parents, which must appear in this order but needn't be direct
    /// parents.
    /// </summary>
    private static bool IsNamed(Transform thing, ReadOnlySpan<string> names)
    {
        if (thing.Name != names[^1])
        {
            return false;
        }

        names = names[..^1];
        for (var place = thing.Parent; place is not null && names.Length > 0; place = place.Parent)
        {
            names = place.Name == names[^1] ? names[..^1] : names;
        }

        return names.Length == 0;
    }

    private static Vector2? PlaceOf(UiRect rect, bool toTouch)
    {
        if (!IsDrawn(rect.Transform, out var camera))
        {
            return null;
        }

        var place = rect.ToScreen(rect.Rect.Center, camera);
        var screen = new Rect(0f, 0f, App.ScreenWidth, App.ScreenHeight);
        if (!screen.Contains(place) || CanvasGroup.AlphaOf(rect.Owner) < LeastAlpha)
        {
            return null;
        }

        var front = Fingers.GetUiHits(place).FirstOrDefault()?.Transform;
        var isFree = toTouch
            ? front is not null && IsWithin(front, rect.Transform)
            : front is null || PanelOf(front) == PanelOf(rect.Transform);
        return isFree ? place : null;
    }

    /// <summary>
    /// False for hidden panels: they are active and have a size, but are on a layer that their camera doesn't draw.
    /// </summary>
    private static bool IsDrawn(Transform thing, out Camera? camera)
    {
        camera = null;
        var hasCanvas = false;
        for (var place = thing; place is not null; place = place.Parent)
        {
            if (place.Owner.GetComponent<Canvas>() is { } canvas)
            {
                (camera, hasCanvas) = (canvas.Camera, true);
                if (!canvas.IsActiveAndEnabled
                    || camera is { } eye && (!eye.IsActiveAndEnabled || (eye.CullingMask & 1 << place.Owner.Layer) == 0))
                {
                    return false;
                }
            }
        }

        return hasCanvas;
    }

    /// <summary>Returns the element's topmost parent below the root canvas.</summary>
    private static Transform PanelOf(Transform thing)
    {
        var panel = thing;
        for (var place = thing; place.Parent is { } parent; place = parent)
        {
            panel = parent.Owner.GetComponent<Canvas>() is { IsRoot: true } ? place : panel;
        }

        return panel;
    }

    private static bool IsWithin(Transform thing, Transform place)
    {
        for (Transform? above = thing; above is not null; above = above.Parent)
        {
            if (above == place)
            {
                return true;
            }
        }

        return false;
    }
}
