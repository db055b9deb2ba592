using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>
/// Appearance of a ship's hull: side colour, outline, dissolve effect, and whether other ships cover it. Create this before
/// effects are attached to the ship, as it uses all renderers that it finds.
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
    private readonly bool isSmall;
    private readonly PropertyBlock materialPropertyBlock = MaterialPropertyPool.Instance.Get();
    private Shader shader = Shader.Find(Plain);
    private bool isOutlined;
    private bool isMarked;
    private bool isFilmed;

    public SPShaderComp(Spaceship ownerSP)
    {
        renderers = ownerSP.RootGO?.GetComponentsInChildren<Renderer>() ?? [];
        isSmall = ownerSP.SpaceshipRData.m_mainType <= EntityType.Orv_Destroyer;
        materialPropertyBlock.Clear();
        var (hullColor, tint) = ownerSP.IsOwnSide()
            ? (BattleDefine.HullColorOwnerSide, BattleDefine.HullTintOwnerSide)
            : (BattleDefine.HullColorEnemy, BattleDefine.HullTintEnemy);
        materialPropertyBlock.SetColor(teamColorId, hullColor);
        materialPropertyBlock.SetColor(tintColorId, tint);
        Apply();
    }

    /// <summary>
    /// True if the hull is drawn in front of other ships, even if they are nearer to the camera: it has an outline or a mission's
    /// mark. Cruisers and capital ships never are, because they would hide small ships. During films, which show ships from
    /// nearby, none is.
    /// </summary>
    public bool IsInFront => isSmall && !isFilmed && (isOutlined || isMarked);

    public void SetMarked(bool isMarked)
    {
        this.isMarked = isMarked;
        Apply();
    }

    public void SetFilmed(bool isFilmed)
    {
        this.isFilmed = isFilmed;
        Apply();
    }

    public void SetOutline(Color color, float fineness, float glowStrength, Color glowColor)
    {
        materialPropertyBlock.SetColor(outlineColorId, color);
        materialPropertyBlock.SetFloat(outlineWidthId, fineness);
        materialPropertyBlock.SetFloat(rimPowerId, glowStrength);
        materialPropertyBlock.SetColor(rimColorId, glowColor);
        SwitchOutline(true);
    }

    public void RecoverOutline()
    {
        materialPropertyBlock.SetColor(outlineColorId, Color.White);
        materialPropertyBlock.SetColor(rimColorId, Color.White);
        SwitchOutline(false);
    }

    public void SetMatDisintegValue(float value)
    {
        materialPropertyBlock.SetFloat(disintegrateAmountId, value);
        Apply();
    }

    public void Destroy() => MaterialPropertyPool.Instance.Release(materialPropertyBlock);

    private void SwitchOutline(bool isOutlined)
    {
        this.isOutlined = isOutlined;
        var state = isOutlined ? 1f : 0f;
        materialPropertyBlock.SetFloat(outlineStateId, state);
        materialPropertyBlock.SetFloat(rimStateId, state);
        shader = Shader.Find(isOutlined ? OutlineShaderName : Plain);
        Apply();
    }

    private void Apply()
    {
        // Ships are drawn after asteroids and other objects. Otherwise these would be visible through nearer ships, wherever a
        // ship in front is behind them.
        var queue = RenderQueue.Geometry + (IsInFront ? 1 : 2);
        foreach (var renderer in renderers)
        {
            if (EngineObject.Exists(renderer))
            {
                renderer.Material?.Shader = shader;
                renderer.Material?.Queue = queue;
                renderer.Mask = new Mask(IsInFront ? (byte)2 : (byte)1, MaskAction.Cover);
                renderer.SetPropertyBlock(materialPropertyBlock);
            }
        }
    }
}
