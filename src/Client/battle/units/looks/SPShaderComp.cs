using FleetEngine;

namespace FleetClient;

/// <summary>
/// Shader values of a ship's hull: side colour, outline and dissolve effect. Create this before effects are attached to the
/// ship, as it uses all renderers that it finds.
/// </summary>
public sealed class SPShaderComp
{
    /// <summary>Shader of selected ships.</summary>
    public const string Outlined = "Spaceship/Spaceship_Blinnphong_Fight_Check";

    private const string Plain = "Spaceship/Spaceship_Blinnphong_Fight";

    private static readonly PropertyId teamColor = PropertyId.FromName("_TeamColor");
    private static readonly PropertyId tintColor = PropertyId.FromName("_TintColor");
    private static readonly PropertyId outlineColor = PropertyId.FromName("_OutlineColor");
    private static readonly PropertyId outline = PropertyId.FromName("_Outline");
    private static readonly PropertyId outlineState = PropertyId.FromName("_OutlineState");
    private static readonly PropertyId rimState = PropertyId.FromName("_RimState");
    private static readonly PropertyId rimPower = PropertyId.FromName("_RimPower");
    private static readonly PropertyId rimColor = PropertyId.FromName("_RimColor");
    private static readonly PropertyId disintegrateAmount = PropertyId.FromName("_DisintegrateAmount");

    private readonly Renderer[] renderers;
    private readonly PropertyBlock materialPropertyBlock = MaterialPropertyPool.Instance.Get();
    private Shader shader = Shader.Find(Plain);

    public SPShaderComp(Spaceship ownerSP)
    {
        renderers = ownerSP.RootGO?.GetComponentsInChildren<Renderer>() ?? [];
        materialPropertyBlock.Clear();
        var (paint, tint) = ownerSP.IsOwnSide()
            ? (BattleDefine.HullColorOwnerSide, BattleDefine.HullTintOwnerSide)
            : (BattleDefine.HullColorEnemy, BattleDefine.HullTintEnemy);
        materialPropertyBlock.SetColor(teamColor, paint);
        materialPropertyBlock.SetColor(tintColor, tint);
        Apply();
    }

    public void SetOutline(Color color, float fineness, float glowStrength, Color glowColor)
    {
        materialPropertyBlock.SetColor(outlineColor, color);
        materialPropertyBlock.SetFloat(outline, fineness);
        materialPropertyBlock.SetFloat(rimPower, glowStrength);
        materialPropertyBlock.SetColor(rimColor, glowColor);
        SwitchOutline(1, Outlined);
    }

    public void RecoverOutline()
    {
        materialPropertyBlock.SetColor(outlineColor, Color.White);
        materialPropertyBlock.SetColor(rimColor, Color.White);
        SwitchOutline(0, Plain);
    }

    public void SetMatDisintegValue(float value)
    {
        materialPropertyBlock.SetFloat(disintegrateAmount, value);
        Apply();
    }

    public void Destroy() => MaterialPropertyPool.Instance.Release(materialPropertyBlock);

    private void SwitchOutline(float state, string shaderName)
    {
        materialPropertyBlock.SetFloat(outlineState, state);
        materialPropertyBlock.SetFloat(rimState, state);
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
