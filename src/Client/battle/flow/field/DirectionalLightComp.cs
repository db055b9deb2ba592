/*
 * Adds one fixed directional light to a device preview. MiscManager creates it for that battle
 * type only and switches it on and off through Open.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Directional light of a device preview.</summary>
public sealed class DirectionalLightComp
{
    private static readonly Vector3 lightAngles = new(8.328f, -322.78f, -14.631f);
    private static readonly Color lightColor = new Color32(251, 255, 255);

    private readonly Light m_light;

    public DirectionalLightComp(Transform parent)
    {
        var scene = GameSceneManager.Instance.GetCurrSceneName();
        // An unknown scene is only logged: the light is still created, with the same angles and
        // colour as for a lobby scene.
        if (!PreviewLight.IsLobbyScene(scene))
        {
            Logger.LogErrorUnlimited($"Directional Light : can not find data : CurrSceneName({scene})");
        }

        var root = RootObject.Create("DirectionalLight", parent);
        root.Transform.LocalEuler = lightAngles;
        m_light = root.AddComponent<Light>();
        (m_light.Kind, m_light.Color, m_light.Intensity) = (LightKind.Directional, lightColor, 1.1f);
        (m_light.BounceIntensity, m_light.CookieSize) = (0f, 10f);
        // The two layer masks are combined, so this light leaves objects on other layers unlit.
        m_light.CullingMask = Define.LayerBinaryBattle | Define.LayerBinaryFragment;
    }

    public void Open(bool isOpen) => m_light.Enabled = isOpen;
}
