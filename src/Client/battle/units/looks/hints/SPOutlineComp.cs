/*
 * Stores an outline style and passes it to the ship on request. Choosing a style and showing it
 * are separate steps: InitOutLineParam and SetParam just store values, and SetOutline applies
 * them. SetOutLine does both.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Outline of a selected, targeted or dragged ship, in the colour of its side.</summary>
public sealed class SPOutlineComp
{
    private readonly Spaceship ownerSP;
    private float outlineFineness;
    private Color outlineColor;
    private float glowStrength;
    private Color glowColor;

    public SPOutlineComp(Spaceship ownerSP)
    {
        this.ownerSP = ownerSP;
        InitOutLineParam();
    }

    /// <summary>
    /// Returns to the style of the ship's real side, but a visible outline changes only with the
    /// next SetOutline.
    /// </summary>
    public void InitOutLineParam() => ApplySideStyle(ownerSP.IsOwnSide());

    /// <summary>Shows the outline in the colour of the given side, whichever side the ship belongs to.</summary>
    public void SetOutLine(bool isOwnerSide)
    {
        // The style stays stored, so later SetOutline calls keep this side's colours until
        // InitOutLineParam or SetParam replaces them.
        ApplySideStyle(isOwnerSide);
        SetOutline();
    }

    public void SetOutline() => ownerSP.SetOutline(outlineColor, outlineFineness, glowStrength, glowColor);

    /// <summary>
    /// Removes the outline from the ship but keeps the stored style for the next SetOutline.
    /// </summary>
    public void RecoverOutline() => ownerSP.RecoverOutline();

    public void SetParam(float outlineFineness, Color outlineColor, float glowStrength, Color glowColor) =>
        (this.outlineFineness, this.outlineColor, this.glowStrength, this.glowColor) =
        (outlineFineness, outlineColor, glowStrength, glowColor);

    /// <summary>
    /// Lets a caller save the style and put it back later with SetParam.
    /// </summary>
    public void GetParam(
        out float outlineFineness, out Color outlineColor, out float glowStrength, out Color glowColor) =>
        (outlineFineness, outlineColor, glowStrength, glowColor) =
        (this.outlineFineness, this.outlineColor, this.glowStrength, this.glowColor);

    private void ApplySideStyle(bool isOwnerSide)
    {
        if (isOwnerSide)
        {
            SetParam(BattleDefine.OutlineFinenessOwnerSide, BattleDefine.OutlineColorOwnerSide,
                BattleDefine.GlowStrengthOwnerSide, BattleDefine.GlowColorOwnerSide);
        }
        else
        {
            SetParam(BattleDefine.OutlineFinenessEnemy, BattleDefine.OutlineColorEnemy,
                BattleDefine.GlowStrengthEnemy, BattleDefine.GlowColorEnemy);
        }
    }
}
