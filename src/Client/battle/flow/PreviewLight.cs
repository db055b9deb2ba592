using FleetEngine;

namespace FleetClient;

/// <summary>
/// Lighting of a device preview: a sky colour that matches the scene behind it, without the scene's fog and lights.
/// </summary>
internal sealed class PreviewLight
{
    private const string LightTag = "Light";

    private readonly List<SceneObject> disabledLights = [];
    private (bool HasFog, AmbientMode Mode, Color Sky, Color Equator, Color Ground)? savedLighting;

    /// <summary>Saves the scene's lighting and switches off its lights.</summary>
    public void Open(string sceneName)
    {
        if (savedLighting is not null)
        {
            return;
        }

        savedLighting = (Atmosphere.HasFog, Atmosphere.AmbientMode,
            Atmosphere.SkyColor, Atmosphere.EquatorColor, Atmosphere.GroundColor);
        (Atmosphere.HasFog, Atmosphere.AmbientMode) = (false, BattleDefine.DeviceShow_AmbientMode);
        if (IsLobbyScene(sceneName))
        {
            Atmosphere.SkyColor = BattleDefine.DeviceShow_Dock_001_Sce_AmbientSkyColor;
            Atmosphere.EquatorColor = BattleDefine.DeviceShow_Dock_001_Sce_AmbientEquatorColor;
            Atmosphere.GroundColor = BattleDefine.DeviceShow_Dock_001_Sce_AmbientGroundColor;
        }
        else
        {
            Logger.LogErrorUnlimited($"Battle Device Show : can not find data : CurrSceneName({sceneName})");
        }

        while (SceneObject.FindWithTag(LightTag) is { } light)
        {
            light.Active = false;
            disabledLights.Add(light);
        }
    }

    public void RestoreLighting()
    {
        if (savedLighting is not { } saved)
        {
            return;
        }

        savedLighting = null;
        (Atmosphere.HasFog, Atmosphere.AmbientMode) = (saved.HasFog, saved.Mode);
        (Atmosphere.SkyColor, Atmosphere.EquatorColor, Atmosphere.GroundColor) = (saved.Sky, saved.Equator, saved.Ground);
        foreach (var light in disabledLights.Where(EngineObject.Exists))
        {
            light.Active = true;
        }

        disabledLights.Clear();
    }

    /// <summary>True for the four lobby scenes, which share the same lighting.</summary>
    public static bool IsLobbyScene(string sceneName) =>
        sceneName is "Dock_001_Sce" or "Home_001_Sce" or "Legion_001_Sce" or "Map_001_Sce";
}
