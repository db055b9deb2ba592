using System.Numerics;
using FleetEngine;

namespace FleetClient;

// Appearance of the ship, and the indicators around it.
public sealed partial class Spaceship
{
    // Visual components. Null after Destroy.
    private SPShaderComp? shaderComp;
    private VolumeComp? volumeComp;
    private SPPartComp? partComp;
    private EngineAppearanceComp? engineAppearance;
    private SPAuxiliaryHintNFComp? auxiliaryHintNFComp;

    /// <summary>True if the hull is visible and drawn in front of other ships, even if they are nearer to the camera.</summary>
    public bool IsInFront => shaderComp?.IsInFront == true && !IsInvisibility();

    /// <param name="isFilmed">True while a film is shown. Ships then cover each other as usual.</param>
    public void SetFilmed(bool isFilmed) => shaderComp?.SetFilmed(isFilmed);

    public void SetOutline(Color outlineColor, float outlineFineness, float glowStrength, Color glowColor) =>
        shaderComp?.SetOutline(outlineColor, outlineFineness, glowStrength, glowColor);

    public void RecoverOutline() => shaderComp?.RecoverOutline();

    /// <summary>
    /// Sets how far hull and shield have dissolved, from <see cref="BattleDefine.SP_MatDisintegValue_Show"/> (visible) to
    /// <see cref="BattleDefine.SP_MatDisintegValue_Hide"/> (invisible).
    /// </summary>
    public void SetMatDisintegValue(float value)
    {
        shaderComp?.SetMatDisintegValue(value);
        GetShieldComp()?.SetMatDisintegValue(value);
    }

    public Vector3 GetBottomPos() => volumeComp?.m_bottomPos ?? default;

    public Vector3 GetTopPos() => volumeComp?.m_topPos ?? default;

    public float GetHorizontalMin() => volumeComp?.m_horizontalMin ?? 0;

    public float GetHorizontalMax() => volumeComp?.m_horizontalMax ?? 0;

    public float GetSizeMaxValue() => volumeComp?.m_sizeMaxValue ?? 0;

    public float GetBoundLength() => volumeComp?.m_boundLength ?? 0;

    public float GetBoundHeight() => volumeComp?.m_boundHeight ?? 0;

    public float GetBoundWidth() => volumeComp?.m_boundWidth ?? 0;

    /// <summary>Horizontal radius of the hull, or of the shield while it is open.</summary>
    public float GetHorizontalMaxRadius() =>
        IsOpenningShield() ? GetShieldComp()?.GetRadius() ?? 0 : GetHorizontalMax() / 2;

    public void EnableSPPartCollider(bool isEnable) => partComp?.EnableCollider(isEnable);

    public void ShowOrHideEngineAppearance(bool isShow) => engineAppearance?.ShowOrHideEngineAppearance(isShow);

    public void ShowOrHideThrusterEffect(bool isShow, string resName) =>
        engineAppearance?.ShowOrHideThrusterEffect(isShow, resName);

    public SPAuxiliaryHintStateEnum GetSPAuxiliaryHintState() =>
        IsDestroy ? SPAuxiliaryHintStateEnum.None : auxiliaryHintComp.SPAuxiliaryHintState;

    public void SetSPAuxiliaryHintState(SPAuxiliaryHintStateEnum state, int attackerId)
    {
        if (!IsDestroy)
        {
            auxiliaryHintComp.SetState(state, attackerId);
        }
    }

    public void PlayNormalDevicePlaceEffect() => auxiliaryHintComp.PlayNormalDevicePlaceEffect();

    public void GetSPOutlineParam(
        out float outlineFineness, out Color outlineColor, out float glowStrength, out Color glowColor)
    {
        (outlineFineness, outlineColor, glowStrength, glowColor) = (0, Color.White, 0, Color.White);
        if (!IsDestroy)
        {
            auxiliaryHintComp.Outline.GetParam(
                out outlineFineness, out outlineColor, out glowStrength, out glowColor);
        }
    }

    public void SetSPOutlineParam(
        float outlineFineness, Color outlineColor, float glowStrength, Color glowColor) =>
        auxiliaryHintComp.Outline.SetParam(outlineFineness, outlineColor, glowStrength, glowColor);

    public void SetOutLine(bool isOwnerSide) => auxiliaryHintComp.Outline.SetOutLine(isOwnerSide);

    public void ShowOrHideJumpDoor(bool isShow) => auxiliaryHintNFComp?.ShowOrHideJumpDoor(isShow);

    public void PlayClickEffect(Vector3 pos) => auxiliaryHintNFComp?.PlayClickEffect(pos);
}
