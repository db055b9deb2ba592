using System.Numerics;

namespace FleetClient;

/// <summary>A hit by a weapon that the ship's class suffers from. It stands where the ship was hit.</summary>
public class AreaRangeDMI : BaseDamageMsgItem
{
    public override Vector3 OffsetBeginPos()
    {
        var fit = BattleRDataManager.Instance.GetFitToResolution();
        return new Vector3(fit.X * Scatter(-80, 80), fit.Y * Scatter(-70, 10), 0);
    }

    protected override void Begin() => WriteValue();
}
