using System.Globalization;
using FleetEngine;

namespace FleetClient;

// Ship models in panels.
public static partial class LuaCallFunc
{
    public static bool IsLowQuality() => Player.Instance.QualityLevel == EQualityLevel.Low;

    /// <summary>Returns the name of the ship's model for the current quality setting.</summary>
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
    /// Moves two lights to a ship's display stand and applies the stand's settings. Ignored if the model's name doesn't
    /// contain a level, as "Ship_1001_2" does.
    /// </summary>
    public static void SetUISpaceshipLight(
        SceneObject? model, SceneObject? dirObj, SceneObject? pointObj, Transform? parent)
    {
        pointObj?.Transform.SetParent(parent);
        dirObj?.Transform.SetParent(parent);
        var nameParts = model?.Name.Replace("(Clone)", "").Split('_') ?? [];
        if (nameParts.Length < 3 || !int.TryParse(nameParts[2], CultureInfo.InvariantCulture, out var level) || level < 1
            || parent?.GetComponent<SpaceShipLightComp>() is not { } lightSettings)
        {
            return;
        }

        if (dirObj?.GetOrAddComponent<Light>() is { } directionalLight)
        {
            (directionalLight.Kind, directionalLight.Color, directionalLight.Intensity) =
                (LightKind.Directional, lightSettings.dirLightColor, lightSettings.dirIntensity);
            directionalLight.Transform.LocalEuler = lightSettings.dirLightRot;
        }

        if (pointObj?.GetOrAddComponent<Light>() is { } pointLight)
        {
            (pointLight.Kind, pointLight.Color, pointLight.Intensity) =
                (LightKind.Point, lightSettings.pointLightColor, lightSettings.pointIntensity);
            (pointLight.Range, pointLight.Transform.LocalPosition) = (lightSettings.pointRange, lightSettings.pointLightPos);
        }
    }
}
