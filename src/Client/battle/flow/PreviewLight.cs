using FleetEngine;

namespace FleetClient;

/// <summary>
/// Lighting of a device preview: a sky colour that matches the scene behind it, without the scene's fog and lights.
/// </summary>
internal sealed class PreviewLight
{
    private const string LampTag = "Light";

    private readonly List<SceneObject> lamps = [];
    private (bool HasFog, AmbientMode Mode, Color Sky, Color Equator, Color Ground)? before;

    /// <summary>Saves the scene's lighting and switches off its lights.</summary>
    public void Open(string sceneName)
    {
        if (before is not null)
        {
            return;
        }

        before = (Atmosphere.HasFog, Atmosphere.AmbientMode,
            Atmosphere.SkyColor, Atmosphere.EquatorColor, Atmosphere.GroundColor);
        (Atmosphere.HasFog, Atmosphere.AmbientMode) = (false, BattleDefine.DeviceShow_AmbientMode);
        if (IsKnown(sceneName))
        {
            Atmosphere.SkyColor = BattleDefine.DeviceShow_Dock_001_Sce_AmbientSkyColor;
            Atmosphere.EquatorColor = BattleDefine.DeviceShow_Dock_001_Sce_AmbientEquatorColor;
            Atmosphere.GroundColor = BattleDefine.DeviceShow_Dock_001_Sce_AmbientGroundColor;
        }
        else
        {
            Logger.LogErrorUnlimited($"Battle Device Show : can not find data : CurrSceneName({sceneName})");
        }

        while (SceneObject.FindWithTag(LampTag) is { } lamp)
        {
            lamp.Active = false;
            lamps.Add(lamp);
        }
    }

    public void Close()
    {
        if (before is not { } old)
        {
            return;
        }

        before = null;
        (Atmosphere.HasFog, Atmosphere.AmbientMode) = (old.HasFog, old.Mode);
        (Atmosphere.SkyColor, Atmosphere.EquatorColor, Atmosphere.GroundColor) = (old.Sky, old.Equator, old.Ground);
        foreach (var lamp in lamps.Where(EngineObject.Exists))
        {
            lamp.Active = true;
        }

        lamps.Clear();
    }

    /// <summary>True for the four lobby scenes, which share the same lighting.</summary>
    public static bool IsKnown(string sceneName) =>
        sceneName is "Dock_001_Sce" or "Home_001_Sce" or "Legion_001_Sce" or "Map_001_Sce";
}
