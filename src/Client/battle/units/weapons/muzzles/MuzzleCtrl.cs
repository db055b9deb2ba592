using System.Numerics;
using PB;

namespace FleetClient;

/// <summary>Muzzles of a ship by part of the hull.</summary>
public sealed class MuzzleCtrl
{
    private readonly Spaceship ownerSP;
    private readonly List<MuzzleCombine> muzzleCombines = [];
    private readonly Dictionary<SpaceshipPartTypeEnum, MuzzleCombine> muzzlesByPart = [];

    public MuzzleCtrl(Spaceship ownerSP)
    {
        this.ownerSP = ownerSP;
        foreach (var (part, muzzleInfos) in ownerSP.SpaceshipRData.m_mouthInfoDic)
        {
            var type = (SpaceshipPartTypeEnum)part;
            muzzlesByPart[type] = new MuzzleCombine(ownerSP, type, muzzleInfos);
            muzzleCombines.Add(muzzlesByPart[type]);
        }
    }

    public void Update() => muzzleCombines.ForEach(static part => part.Update());

    /// <summary>
    /// Finds a target for a weapon. Checks the parts of the hull in the order of the model's data. An asteroid is only chosen
    /// if no part has another target: all parts can fire at it, but only some at the enemy ship beside it.
    /// </summary>
    public bool GetTargetCUAndMuzzle(
        BaseDevice device, DeviceRData deviceRData, EntityType[] targetTypes, out CombatUnit? targetUnit, out int muzzleId)
    {
        (targetUnit, muzzleId) = (null, -1);
        foreach (var part in muzzleCombines)
        {
            if (part.GetTargetCUAndMuzzle(device, deviceRData, targetTypes, out var target, out var muzzleIdOfPart)
                && (targetUnit is null || target is not Aerolite))
            {
                (targetUnit, muzzleId) = (target, muzzleIdOfPart);
                if (target is not Aerolite)
                {
                    break;
                }
            }
        }

        targetUnit?.m_markAttacked = true;
        return targetUnit is not null;
    }

    public int GetNMEIByPos(Vector3 pos) => GetNMEIByFourDirType(GetDirection(pos));

    public int GetTMEIByPos(Vector3 pos) => GetTMEIByFourDirType(GetDirection(pos));

    public int GetNMEIByFourDirType(FourDirTypeEnum fourDirType) => Find(fourDirType)?.GetNMEI() ?? -1;

    public int GetTMEIByFourDirType(FourDirTypeEnum fourDirType) => Find(fourDirType)?.GetTMEI() ?? -1;

    public TacticalMuzzle? GetTMByFourDirType(FourDirTypeEnum fourDirType) => Find(fourDirType)?.GetTM();

    /// <summary>Normal muzzle with this index in the model's data, or null.</summary>
    public NormalMuzzle? FindNormalMuzzle(int muzzleIndex)
    {
        foreach (var part in muzzleCombines)
        {
            if (part.FindNormalMuzzle(muzzleIndex) is { } muzzle)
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
        muzzlesByPart.Clear();
    }

    private FourDirTypeEnum GetDirection(Vector3 pos) =>
        BattleMathf.FourDirJudge(pos, ownerSP.Position, Vector3.Transform(Vector3.UnitZ, ownerSP.Rotation));

    private MuzzleCombine? Find(FourDirTypeEnum direction) => muzzlesByPart.GetValueOrDefault(direction switch
    {
        FourDirTypeEnum.Back => SpaceshipPartTypeEnum.Back,
        FourDirTypeEnum.Left => SpaceshipPartTypeEnum.Left,
        FourDirTypeEnum.Right => SpaceshipPartTypeEnum.Right,
        _ => SpaceshipPartTypeEnum.Forward,
    });
}
