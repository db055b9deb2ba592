using System.Numerics;

namespace FleetClient;

/// <summary>For a device that is set up at a place. A tap only says so.</summary>
public sealed class OCSType33SkillBtn : OCSAimedSkillBtn
{
    protected override float PointerRadius => GetAttribute(AttributeTypeEnum.Device_HaloRange);

    protected override bool IsTargetLit => !IsSkillHintFollowFinger;

    protected override Vector3? FindOther() => null;

    /// <summary>A slow tap is one, too: it wastes no device on the ship's target.</summary>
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
