using FleetEngine;

namespace FleetClient;

/// <summary>
/// Shader values of a ship's hull: side colour, outline and dissolve effect. Create this before effects are attached to the
/// ship, as it uses all renderers that it finds.
/// </summary>
public sealed class SPShaderComp
{
    /// <summary>Shader of selected ships.</summary>
    public const string OutlineShaderName = "Spaceship/Spaceship_Blinnphong_Fight_Check";

    private const string Plain = "Spaceship/Spaceship_Blinnphong_Fight";

    private static readonly PropertyId teamColorId = PropertyId.FromName("_TeamColor");
    private static readonly PropertyId tintColorId = PropertyId.FromName("_TintColor");
    private static readonly PropertyId outlineColorId = PropertyId.FromName("_OutlineColor");
    private static readonly PropertyId outlineWidthId = PropertyId.FromName("_Outline");
    private static readonly PropertyId outlineStateId = PropertyId.FromName("_OutlineState");
    private static readonly PropertyId rimStateId = PropertyId.FromName("_RimState");
    private static readonly PropertyId rimPowerId = PropertyId.FromName("_RimPower");
    private static readonly PropertyId rimColorId = PropertyId.FromName("_RimColor");
    private static readonly PropertyId disintegrateAmountId = PropertyId.FromName("_DisintegrateAmount");

    private readonly Renderer[] renderers;
    private readonly PropertyBlock materialPropertyBlock = MaterialPropertyPool.Instance.Get();
    private Shader shader = Shader.Find(Plain);

    public SPShaderComp(Spaceship ownerSP)
    {
        renderers = ownerSP.RootGO?.GetComponentsInChildren<Renderer>() ?? [];
        materialPropertyBlock.Clear();
        var (hullColor, tint) = ownerSP.IsOwnSide()
            ? (BattleDefine.HullColorOwnerSide, BattleDefine.HullTintOwnerSide)
            : (BattleDefine.HullColorEnemy, BattleDefine.HullTintEnemy);
        materialPropertyBlock.SetColor(teamColorId, hullColor);
        materialPropertyBlock.SetColor(tintColorId, tint);
        Apply();
    }

    public void SetOutline(Color color, float fineness, float glowStrength, Color glowColor)
    {
        materialPropertyBlock.SetColor(outlineColorId, color);
        materialPropertyBlock.SetFloat(outlineWidthId, fineness);
        materialPropertyBlock.SetFloat(rimPowerId, glowStrength);
        materialPropertyBlock.SetColor(rimColorId, glowColor);
        SwitchOutline(1, OutlineShaderName);
    }

    public void RecoverOutline()
    {
        materialPropertyBlock.SetColor(outlineColorId, Color.White);
        materialPropertyBlock.SetColor(rimColorId, Color.White);
        SwitchOutline(0, Plain);
    }

    public void SetMatDisintegValue(float value)
    {
        materialPropertyBlock.SetFloat(disintegrateAmountId, value);
        Apply();
    }

    public void Destroy() => MaterialPropertyPool.Instance.Release(materialPropertyBlock);

    private void SwitchOutline(float state, string shaderName)
    {
        materialPropertyBlock.SetFloat(outlineStateId, state);
        materialPropertyBlock.SetFloat(rimStateId, state);
        shader = Shader.Find(shaderName);
        Apply();
    }

    private void Apply()
    {
        foreach (var renderer in renderers)
        {
            if (EngineObject.Exists(renderer))
            {
                renderer.Material?.Shader = shader;
                renderer.SetPropertyBlock(materialPropertyBlock);
            }
        }
    }
}
