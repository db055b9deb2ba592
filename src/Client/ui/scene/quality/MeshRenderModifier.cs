/*
 * On creation below high quality, turns off shadows and probes on all skinned renderers under the
 * object and swaps matching materials to the simpler shader.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Uses a simpler shader for ship models, except at the highest quality level.</summary>
public sealed class MeshRenderModifier : Component
{
    private const string OriginalShaderName = "ShipScan_Build";
    private const string LowQualityShaderName = "Spaceship/Spaceship_Blinnphong_UV2_FlowGlow_ShipScan_BuildAB_Low";

    /// <summary>
    /// Doesn't check the quality level itself; OnCreated does that before calling.
    /// </summary>
    public void ModifierRenders()
    {
        var renderers = Owner.GetComponentsInChildren<SkinnedMeshRenderer>();
        // Checked before any change, so a missing shader also leaves shadows and probes as they
        // were.
        if (renderers.Length == 0 || Shader.Find(LowQualityShaderName) is not { } lowShader)
        {
            return;
        }

        foreach (var renderer in renderers)
        {
            (renderer.Shadows, renderer.ReceivesShadows) = (ShadowMode.Off, false);
            (renderer.UsesReflectionProbes, renderer.UsesLightProbes) = (false, false);
            foreach (var material in renderer.Materials)
            {
                // The simpler shader's name also contains the searched text, so the comparison
                // with lowShader keeps repeated calls from logging and replacing it again.
                if (Exists(material) && material.Shader != lowShader && material.Shader.Name.Contains(OriginalShaderName))
                {
                    Logger.Log($"{Owner.Name} spaceship shader: {material.Shader.Name}");
                    material.Shader = lowShader;
                }
            }
        }
    }

    protected override void OnCreated()
    {
        if (Player.Instance.QualityLevel != EQualityLevel.High)
        {
            ModifierRenders();
        }
    }
}
