using System.Numerics;

namespace FleetClient;

/// <summary>For a device that needs a place. Without one it only asks for it.</summary>
public sealed class OCSType35SkillBtn : OCSAimedSkillBtn
{
    private const string PlaceIsMissing = "请选择释放位置";

    protected override float RangeRadius => AimLimit;

    /// <summary>Past the edge of the field it is aimed straight ahead.</summary>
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
