using System.Globalization;
using FleetEngine;

namespace FleetClient;

// Ships shown in panels.
public static partial class LuaCallFunc
{
    public static bool IsLowQuality() => Player.Instance.QualityLevel == EQualityLevel.Low;

    /// <summary>The name of the ship's model for the player's quality.</summary>
    public static string GetUISpaceShipQualityName(string name) => Player.Instance.QualityLevel switch
    {
        EQualityLevel.Middle => $"{name}_Mid",
        EQualityLevel.Low => $"{name}_Low",
        _ => name,
    };

    public static void SetUISpaceShipMaterial(SceneObject? shipObj)
    {
    }

    /// <summary>
    /// Moves two lights to a ship's stand and sets them as the stand says, unless the model's name, such as
    /// "Ship_1001_2", gives it no light of its own.
    /// </summary>
    public static void SetUISpaceshipLight(
        SceneObject? model, SceneObject? dirObj, SceneObject? pointObj, Transform? parent)
    {
        pointObj?.Transform.SetParent(parent);
        dirObj?.Transform.SetParent(parent);
        var words = model?.Name.Replace("(Clone)", "").Split('_') ?? [];
        if (words.Length < 3 || !int.TryParse(words[2], CultureInfo.InvariantCulture, out var level) || level < 1
            || parent?.GetComponent<SpaceShipLightComp>() is not { } look)
        {
            return;
        }

        if (dirObj?.GetOrAddComponent<Light>() is { } sun)
        {
            (sun.Kind, sun.Color, sun.Intensity) = (LightKind.Directional, look.dirLightColor, look.dirIntensity);
            sun.Transform.LocalEuler = look.dirLightRot;
        }

        if (pointObj?.GetOrAddComponent<Light>() is { } lamp)
        {
            (lamp.Kind, lamp.Color, lamp.Intensity) = (LightKind.Point, look.pointLightColor, look.pointIntensity);
            (lamp.Range, lamp.Transform.LocalPosition) = (look.pointRange, look.pointLightPos);
        }
    }
}
