using System.Numerics;
using Orv;

namespace FleetClient;

/// <summary>For a jump to a place, or straight ahead as far as it goes.</summary>
public sealed class OCSType36SkillBtn : OCSAimedSkillBtn
{
    protected override float RangeRadius =>
        MonoBridge.Instance.GetLocalAttriByType(OwnerSP.EntityId, ELocalAttributeType.FinalTeleportValue);

    protected override float MarkLimit => RangeRadius - BattleDefine.MaxShootRangeOffset;

    protected override Vector3? FindOther() => FindAhead(RangeRadius);
}
