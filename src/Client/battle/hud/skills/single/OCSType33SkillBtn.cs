using System.Numerics;

namespace FleetClient;

/// <summary>
/// Button for a force field. The field protects friendly ships, so it never opens at the ship's target. A tap, or a long
/// press without a target position, only shows a message that explains how to aim.
/// </summary>
public sealed class OCSType33SkillBtn : OCSAimedSkillBtn
{
    protected override float PointerRadius => GetAttribute(AttributeTypeEnum.Device_HaloRange);

    protected override bool IsTargetLit => false;

    protected override Vector3? FindOther() => null;

    protected override void OnRelease()
    {
        if (AimedPlace is { } place)
        {
            Fire(place);
        }
        else
        {
            OnClickSkillBtn();
        }
    }

    protected override void OnClickSkillBtn() =>
        Explain(LanguageManager.Instance.GetText(TextIdDefine.Id_OCSType33SkillBtn_Text_0));
}
