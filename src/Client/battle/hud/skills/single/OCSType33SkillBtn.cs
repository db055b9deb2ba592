using System.Numerics;

namespace FleetClient;

/// <summary>
/// Button for a force field. The field protects friendly ships, so it never opens at the ship's target. A tap, or a long
/// press without a target position, only shows a message that explains how to aim.
/// </summary>
public sealed class OCSType33SkillBtn : OCSAimedSkillBtn
{
    protected override float PointerRadius => GetAttribute(AttributeTypeEnum.Device_HaloRange);

    protected override bool HighlightsTarget => false;

    protected override Vector3? GetDefaultAimPosition() => null;

    protected override void OnRelease()
    {
        if (AimedPosition is { } position)
        {
            Fire(position);
        }
        else
        {
            OnClickSkillBtn();
        }
    }

    protected override void OnClickSkillBtn() =>
        AskForPosition(LanguageManager.Instance.GetText(TextIdDefine.Id_OCSType33SkillBtn_Text_0));
}
