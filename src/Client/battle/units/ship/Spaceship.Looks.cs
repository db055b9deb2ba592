/*
 * Answers questions about the ship's size, outline and hint state with fixed neutral values, and
 * accepts display commands without acting on them. Nothing is stored, so no call affects the
 * result of another, and the order of calls doesn't matter.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

// What the player sees of it and around it.
public sealed partial class Spaceship
{
    public void SetOutline(Color outlineColor, float outlineFineness, float glowStrength, Color glowColor)
    {
    }

    public void RecoverOutline()
    {
    }

    /// <summary>How far it has dissolved, see <see cref="BattleDefine.SP_MatDisintegValue_Show"/>.</summary>
    public void SetMatDisintegValue(float value)
    {
    }

    /// <summary>
    /// The default vector is (0, 0, 0), the same point that GetTopPos returns, so the height
    /// between the two is 0.
    /// </summary>
    public Vector3 GetBottomPos() => default;

    public Vector3 GetTopPos() => default;

    public float GetHorizontalMin() => 0;

    /// <summary>
    /// A caller that divides by this or another of the sizes has to allow for 0.
    /// </summary>
    public float GetHorizontalMax() => 0;

    public float GetSizeMaxValue() => 0;

    public float GetBoundLength() => 0;

    public float GetBoundHeight() => 0;

    public float GetBoundWidth() => 0;

    /// <summary>From its middle to its hull, or to its shield while that is open.</summary>
    public float GetHorizontalMaxRadius() => 0;

    /// <summary>
    /// UpdateInterruptRetreat passes true here when a ship comes back from its retreat.
    /// </summary>
    public void EnableSPPartCollider(bool isEnable)
    {
    }

    public void SetIsCollisionSP(bool isCollisionSP)
    {
    }

    public void ShowOrHideEngineAppearance(bool isShow)
    {
    }

    public void ShowOrHideThrusterEffect(bool isShow, string resName)
    {
    }

    public void SetSPMovePathHintState(SPMovePathHintStateEnum state)
    {
    }

    /// <summary>Draws a path that the player is laying.</summary>
    public void UpdateShow(List<PathPoint> pathPoints)
    {
    }

    /// <param name="isShow">Whether a ring shows how far a device reaches.</param>
    /// <param name="radius">Its radius.</param>
    public void ShowOrHideSTHRange(bool isShow, float radius)
    {
    }

    public void SetRangeColor(bool isRed)
    {
    }

    public void ShowSTHPointer(STHPointerTypeEnum sthPointerType, float explosionRadius)
    {
    }

    public void HideSTHPointer()
    {
    }

    public void UpdateSTHPointer(Vector3 pos, bool isShowTargetLight, bool isShowExplosionRadius)
    {
    }

    public void STHPointgerColor(bool isRed)
    {
    }

    public void ShowOrHideSTHLine(bool isShow)
    {
    }

    public void STHLineColor(bool isRed)
    {
    }

    /// <summary>
    /// Calls none of the hide methods above.
    /// </summary>
    public void ClearSTH()
    {
    }

    /// <summary>
    /// Stays None whatever state was passed to SetSPAuxiliaryHintState.
    /// </summary>
    public SPAuxiliaryHintStateEnum GetSPAuxiliaryHintState() => SPAuxiliaryHintStateEnum.None;

    public void SetSPAuxiliaryHintState(SPAuxiliaryHintStateEnum state, int spEI)
    {
    }

    public void PlayNormalDevicePlaceEffect()
    {
    }

    /// <summary>
    /// The tuple assignment sets all four out parameters, as C# requires before returning: width 0,
    /// glow 0 and both colours white.
    /// </summary>
    public void GetSPOutlineParam(
        out float outlineFineness, out Color outlineColor, out float glowStrength, out Color glowColor) =>
        (outlineFineness, outlineColor, glowStrength, glowColor) = (0, Color.White, 0, Color.White);

    public void SetSPOutlineParam(float outlineFineness, Color outlineColor, float glowStrength, Color glowColor)
    {
    }

    public void SetOutLine(bool isOwnerSide)
    {
    }

    /// <summary>
    /// Called with false when a retreat is taken back.
    /// </summary>
    public void ShowOrHideJumpDoor(bool isShow)
    {
    }

    public void PlayClickEffect(Vector3 pos)
    {
    }
}
