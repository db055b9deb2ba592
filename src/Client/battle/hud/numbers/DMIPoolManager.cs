using FleetEngine;

namespace FleetClient;

/// <summary>Object pools for all types of damage numbers.</summary>
public sealed class DMIPoolManager
{
    private readonly DMIPool<MultiDMI> commonDMIPool;
    private readonly DMIPool<AreaRangeScaleDMI> areaRangeScaleDMIPool;
    private readonly DMIPool<AreaRangeDMI> areaRangeDMIPool;
    private readonly DMIPool<MainArtilleryDMI> mainArtilleryDMIPool;
    private readonly DMIPool<StateTextDMI> stateTextDMIPool;
    private readonly Transform poolRootTran;

    public DMIPoolManager(UIReference? templates)
    {
        poolRootTran = templates.Need<UiRect>("DamageMsgItemPool")!.Transform;
        var (number, word) = (Find("CommonDMI"), Find("StateTextDMI"));
        Find("CriticalDMI");
        commonDMIPool = new(number);
        areaRangeScaleDMIPool = new(number);
        areaRangeDMIPool = new(number);
        mainArtilleryDMIPool = new(number);
        stateTextDMIPool = new(word);
        Prepare();

        SceneObject Find(string name)
        {
            var template = templates.Need<UIReference>(name)!.Owner;
            template.Active = false;
            return template;
        }
    }

    /// <summary>Takes a number of this type from its pool. Null for an unknown type.</summary>
    public BaseDamageMsgItem? Get(DamageMsgEffectEnum typeEnum) => typeEnum switch
    {
        DamageMsgEffectEnum.AreaRangeScale => areaRangeScaleDMIPool.Get(),
        DamageMsgEffectEnum.AreaRange => areaRangeDMIPool.Get(),
        DamageMsgEffectEnum.MainArtillery => mainArtilleryDMIPool.Get(),
        DamageMsgEffectEnum.Common => commonDMIPool.Get(),
        DamageMsgEffectEnum.StateText => stateTextDMIPool.Get(),
        _ => null,
    };

    public void Release(BaseDamageMsgItem item)
    {
        switch (item)
        {
            case AreaRangeScaleDMI critical:
                areaRangeScaleDMIPool.Release(critical);
                break;
            case AreaRangeDMI restrict:
                areaRangeDMIPool.Release(restrict);
                break;
            case MainArtilleryDMI artillery:
                mainArtilleryDMIPool.Release(artillery);
                break;
            case MultiDMI common:
                commonDMIPool.Release(common);
                break;
            case StateTextDMI word:
                stateTextDMIPool.Release(word);
                break;
        }

        item.RootGO?.Transform.SetParentAndReset(poolRootTran);
        BattleEvents.NumberLeaves.Raise(item.OwnerEI);
    }

    /// <summary>Creates numbers in advance: one per ship, and fewer for the rarer heavy hits.</summary>
    private void Prepare()
    {
        var records = BattleRDataManager.Instance;
        var ships = SPManager.Instance.GetSPCount(records.m_ownSideCampId)
            + SPManager.Instance.GetSPCount(records.m_enemyCampId);
        commonDMIPool.Prepare(ships);
        areaRangeDMIPool.Prepare(ships);
        stateTextDMIPool.Prepare(ships);
        areaRangeScaleDMIPool.Prepare(ships / 2);
        mainArtilleryDMIPool.Prepare(ships / 2);
    }

    public void Destroy()
    {
        commonDMIPool.Destroy();
        areaRangeScaleDMIPool.Destroy();
        areaRangeDMIPool.Destroy();
        mainArtilleryDMIPool.Destroy();
        stateTextDMIPool.Destroy();
    }
}
