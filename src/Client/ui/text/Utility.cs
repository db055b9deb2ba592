using System.Numerics;
using FleetEngine;

namespace CustomText;

/// <summary>Helper functions for texts with inline images and links.</summary>
public static class Utility
{
    private static readonly Color replayLinkColor = new(1f, 0.92156863f, 0.015686275f);

    public static Vector3 TransformPoint2World(Transform transform, Vector3 point) => transform.TransformPoint(point);

    public static Vector3 TransformWorld2Point(Transform transform, Vector3 point) =>
        transform.InverseTransformPoint(point);

    /// <summary>
    /// Returns the colour of a link, which depends on its type. Also returns the colour's name for rich-text tags.
    /// </summary>
    public static Color GetLinkColor(string strLink, out string strColor)
    {
        var isReplay = GetLinkType(strLink) == LinkType.Replay;
        strColor = isReplay ? "yellow" : "white";
        return isReplay ? replayLinkColor : Color.White;
    }

    private static LinkType GetLinkType(ReadOnlySpan<char> link)
    {
        var parameters = link[(link.IndexOf('{') + 1)..];
        var end = parameters.IndexOfAny(',', '}');
        return end >= 0 && parameters.Length < link.Length && int.TryParse(parameters[..end], out var type)
            ? (LinkType)type
            : LinkType.None;
    }
}
