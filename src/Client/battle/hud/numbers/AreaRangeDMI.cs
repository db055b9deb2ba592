using System.Numerics;

namespace FleetClient;

/// <summary>Damage number of a weapon that is strong against the ship's class. Appears where the ship was hit.</summary>
public class AreaRangeDMI : BaseDamageMsgItem
{
    public override Vector3 OffsetBeginPos()
    {
        var scale = BattleRDataManager.Instance.GetFitToResolution();
        return new Vector3(scale.X * RandomBetween(-80, 80), scale.Y * RandomBetween(-70, 10), 0);
    }

    protected override void Begin() => WriteValue();
}
