using System.Numerics;

namespace FleetClient;

/// <summary>
/// Button for a device that needs a target position. Without one, it only shows a message that asks for it.
/// </summary>
public sealed class OCSType35SkillBtn : OCSAimedSkillBtn
{
    private const string PositionMissingText = "请选择释放位置";

    protected override float RangeRadius => MaxAimDistance;

    /// <summary>Aims straight ahead if the finger is beyond the edge of the battlefield.</summary>
    protected override Vector3? GetDefaultAimPosition() => IsSkillHintFollowFinger ? GetPositionAhead(MaxAimDistance) : null;

    protected override void OnRelease()
    {
        if (AimedPosition is { } position)
        {
            Fire(LimitToRange(position));
        }
        else
        {
            OnClickSkillBtn();
        }
    }

    protected override void OnClickSkillBtn() => AskForPosition(PositionMissingText);
}
