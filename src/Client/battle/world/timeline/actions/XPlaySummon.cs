/*
 * Hands the summon data to the caster's SkillComponent, or does nothing without one.
 */
namespace Orv;

public sealed class XPlaySummon : XPlayAction<XPlaySummonData>
{
    protected override void OnEnter(uint currentFrame, Unit owner, XPlaySummonData data) =>
        owner.GetComponent<SkillComponent>()?.Summon(data);
}
