using System.Numerics;
using static FleetClient.ResPathTypeEnum;

namespace FleetClient;

/// <summary>
/// Contacts of a ship, one for each collider. Kept after the ships have separated, so that ships that scrape along each
/// other don't cause a new collision each time.
/// </summary>
public sealed class RigidbodyRepeatDamageComp(Spaceship ownerSP)
{
    private const float ScratchScale = 2f;

    private readonly List<RigidbodyRepeatDamageItem> items = new(10);
    private readonly Dictionary<int, RigidbodyRepeatDamageItem> itemDic = [];

    public void Add(CollisionMC own, CollisionMC other, Vector3 pos)
    {
        if (!itemDic.TryGetValue(other.m_entityId, out var item))
        {
            item = new RigidbodyRepeatDamageItem(ownerSP, own, other, pos);
            items.Add(item);
            itemDic.Add(other.m_entityId, item);
        }
        else if (!item.IsEnable)
        {
            item.IsEnable = true;
            item.SetCollisionPos(pos);
        }
        else
        {
            return;
        }

        if (ownerSP.m_campId == BattleRDataManager.Instance.m_ownSideCampId)
        {
            WorldCoordPECManager.Instance.Play(
                true, ResDefine.RN_SP_Collision_ShipScratch_01_Pre, BattleMisc, ScratchScale, "", true, false, pos);
        }
    }

    public RigidbodyRepeatDamageItem? Find(CollisionMC other) => itemDic.GetValueOrDefault(other.m_entityId);

    public bool HasContact()
    {
        foreach (var item in items)
        {
            if (item.IsEnable)
            {
                return true;
            }
        }

        return false;
    }

    public void Update()
    {
        foreach (var item in items)
        {
            item.Update();
        }
    }

    public void Clear()
    {
        items.ForEach(static item => item.Destroy());
        items.Clear();
        itemDic.Clear();
    }
}
