using System.Numerics;
using FleetEngine;

namespace FleetClient.Game;

/// <summary>Finds UI elements that are visible and can be tapped.</summary>
internal static class ScreenQuery
{
    private const float MinAlpha = 0.95f;
    private const int MaxTexts = 20;

    private static readonly List<UiRect> rects = [];

    /// <summary>
    /// Returns the centre of a visible element in pixels, or null if there is none. With <paramref name="mustBeTouchable"/>, it
    /// must not be covered.
    /// </summary>
    public static Vector2? Find(string name, bool mustBeTouchable)
    {
        rects.Clear();
        SceneObject.FindComponents(rects);
        var pathParts = name.Split('/');
        foreach (var rect in rects)
        {
            if (HasPath(rect.Transform, pathParts) && FindScreenPosition(rect, mustBeTouchable) is { } position)
            {
                return position;
            }
        }

        return null;
    }

    /// <summary>Returns the visible texts, for error messages.</summary>
    public static string ReadTexts() => string.Join(" | ", FindVisibleTexts().Take(MaxTexts));

    /// <summary>Returns a visible Chinese text if the game runs in English. Null if there is none.</summary>
    public static string? FindChinese() =>
        PlayerLanguage.IsEnglish ? FindVisibleTexts().FirstOrDefault(static text => text.Any(Sentences.IsChinese)) : null;

    private static IEnumerable<string> FindVisibleTexts()
    {
        var labels = new List<Label>();
        SceneObject.FindComponents(labels);
        return labels.Where(static label => FindScreenPosition(label.UiRect, mustBeTouchable: false) is not null)
            .Select(static label => label.Text).Where(static text => !string.IsNullOrWhiteSpace(text));
    }

    /// <summary>
    /// Checks the element's own name (last) and those of its parents, which must appear in this order but needn't be direct
    /// parents.
    /// </summary>
    private static bool HasPath(Transform transform, ReadOnlySpan<string> pathParts)
    {
        if (transform.Name != pathParts[^1])
        {
            return false;
        }

        pathParts = pathParts[..^1];
        for (var parent = transform.Parent; parent is not null && pathParts.Length > 0; parent = parent.Parent)
        {
            pathParts = parent.Name == pathParts[^1] ? pathParts[..^1] : pathParts;
        }

        return pathParts.Length == 0;
    }

    private static Vector2? FindScreenPosition(UiRect rect, bool mustBeTouchable)
    {
        if (!IsDrawn(rect.Transform, out var camera))
        {
            return null;
        }

        var position = rect.ToScreen(rect.Rect.Center, camera);
        var screenRect = new Rect(0f, 0f, App.ScreenWidth, App.ScreenHeight);
        if (!screenRect.Contains(position) || CanvasGroup.AlphaOf(rect.Owner) < MinAlpha)
        {
            return null;
        }

        var frontElement = Fingers.GetUiHits(position).FirstOrDefault()?.Transform;
        var isUncovered = mustBeTouchable
            ? frontElement is not null && IsWithin(frontElement, rect.Transform)
            : frontElement is null || GetPanel(frontElement) == GetPanel(rect.Transform);
        return isUncovered ? position : null;
    }

    /// <summary>
    /// False for hidden panels: they are active and have a size, but are on a layer that their camera doesn't draw.
    /// </summary>
    private static bool IsDrawn(Transform transform, out Camera? camera)
    {
        camera = null;
        var hasCanvas = false;
        for (var current = transform; current is not null; current = current.Parent)
        {
            if (current.Owner.GetComponent<Canvas>() is { } canvas)
            {
                (camera, hasCanvas) = (canvas.Camera, true);
                if (!canvas.IsActiveAndEnabled
                    || camera is { } activeCamera
                        && (!activeCamera.IsActiveAndEnabled || (activeCamera.CullingMask & 1 << current.Owner.Layer) == 0))
                {
                    return false;
                }
            }
        }

        return hasCanvas;
    }

    /// <summary>Returns the element's topmost parent below the root canvas.</summary>
    private static Transform GetPanel(Transform transform)
    {
        var panel = transform;
        for (var current = transform; current.Parent is { } parent; current = parent)
        {
            panel = parent.Owner.GetComponent<Canvas>() is { IsRoot: true } ? current : panel;
        }

        return panel;
    }

    private static bool IsWithin(Transform transform, Transform ancestor)
    {
        for (Transform? current = transform; current is not null; current = current.Parent)
        {
            if (current == ancestor)
            {
                return true;
            }
        }

        return false;
    }
}
