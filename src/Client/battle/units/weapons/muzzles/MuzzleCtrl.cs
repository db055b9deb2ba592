using System.Numerics;
using PB;

namespace FleetClient;

/// <summary>Muzzles of a ship by part of the hull.</summary>
public sealed class MuzzleCtrl
{
    private readonly Spaceship ownerSP;
    private readonly List<MuzzleCombine> muzzleCombines = [];
    private readonly Dictionary<SpaceshipPartTypeEnum, MuzzleCombine> byPart = [];

    public MuzzleCtrl(Spaceship ownerSP)
    {
        this.ownerSP = ownerSP;
        foreach (var (part, mouths) in ownerSP.SpaceshipRData.m_mouthInfoDic)
        {
            var type = (SpaceshipPartTypeEnum)part;
            byPart[type] = new MuzzleCombine(ownerSP, type, mouths);
            muzzleCombines.Add(byPart[type]);
        }
    }

    public void Update() => muzzleCombines.ForEach(static part => part.Update());

    /// <summary>
    /// Finds a target for a weapon. Checks the parts of the hull in the order of the model's data. An asteroid is only chosen
    /// if no part has another target: all parts can fire at it, but only some at the enemy ship beside it.
    /// </summary>
    public bool GetTargetCUAndMuzzle(
        BaseDevice device, DeviceRData deviceRData, EntityType[] targetETs, out CombatUnit? targetCU, out int muzzleEI)
    {
        (targetCU, muzzleEI) = (null, -1);
        foreach (var part in muzzleCombines)
        {
            if (part.GetTargetCUAndMuzzle(device, deviceRData, targetETs, out var found, out var muzzle)
                && (targetCU is null || found is not Aerolite))
            {
                (targetCU, muzzleEI) = (found, muzzle);
                if (found is not Aerolite)
                {
                    break;
                }
            }
        }

        targetCU?.m_markAttacked = true;
        return targetCU is not null;
    }

    public int GetNMEIByPos(Vector3 pos) => GetNMEIByFourDirType(DirectionOf(pos));

    public int GetTMEIByPos(Vector3 pos) => GetTMEIByFourDirType(DirectionOf(pos));

    public int GetNMEIByFourDirType(FourDirTypeEnum fourDirType) => Find(fourDirType)?.GetNMEI() ?? -1;

    public int GetTMEIByFourDirType(FourDirTypeEnum fourDirType) => Find(fourDirType)?.GetTMEI() ?? -1;

    public TacticalMuzzle? GetTMByFourDirType(FourDirTypeEnum fourDirType) => Find(fourDirType)?.GetTM();

    /// <summary>Normal muzzle with this index in the model's data, or null.</summary>
    public NormalMuzzle? FindNormal(int muzzleIndex)
    {
        foreach (var part in muzzleCombines)
        {
            if (part.FindNormal(muzzleIndex) is { } muzzle)
            {
                return muzzle;
            }
        }

        return null;
    }

    public void Reset() => muzzleCombines.ForEach(static part => part.Reset());

    public void Destroy()
    {
        muzzleCombines.ForEach(static part => part.Destroy());
        muzzleCombines.Clear();
        byPart.Clear();
    }

    private FourDirTypeEnum DirectionOf(Vector3 pos) =>
        BattleMathf.FourDirJudge(pos, ownerSP.Position, Vector3.Transform(Vector3.UnitZ, ownerSP.Rotation));

    private MuzzleCombine? Find(FourDirTypeEnum direction) => byPart.GetValueOrDefault(direction switch
    {
        FourDirTypeEnum.Back => SpaceshipPartTypeEnum.Back,
        FourDirTypeEnum.Left => SpaceshipPartTypeEnum.Left,
        FourDirTypeEnum.Right => SpaceshipPartTypeEnum.Right,
        _ => SpaceshipPartTypeEnum.Forward,
    });
}
