using System.Numerics;
using Orv;

namespace FleetClient;

/// <summary>Button for a jump to a chosen position, or straight ahead at maximum distance if none was chosen.</summary>
public sealed class OCSType36SkillBtn : OCSAimedSkillBtn
{
    protected override float RangeRadius =>
        MonoBridge.Instance.GetLocalAttriByType(OwnerSP.EntityId, ELocalAttributeType.FinalTeleportValue);

    protected override float MaxMarkerDistance => RangeRadius - BattleDefine.MaxShootRangeOffset;

    protected override Vector3? GetDefaultAimPosition() => GetPositionAhead(RangeRadius);
}
