using System.Numerics;

namespace FleetClient;

/// <summary>
/// Button for a device that needs a target position. Without one, it only shows a message that asks for it.
/// </summary>
public sealed class OCSType35SkillBtn : OCSAimedSkillBtn
{
    private const string PlaceIsMissing = "请选择释放位置";

    protected override float RangeRadius => AimLimit;

    /// <summary>Aims straight ahead if the finger is beyond the edge of the battlefield.</summary>
    protected override Vector3? FindOther() => IsSkillHintFollowFinger ? FindAhead(AimLimit) : null;

    protected override void OnRelease()
    {
        if (AimedPlace is { } place)
        {
            Fire(PullBack(place));
        }
        else
        {
            OnClickSkillBtn();
        }
    }

    protected override void OnClickSkillBtn() => Explain(PlaceIsMissing);
}
