/*
 * Lends damage numbers by effect type and takes them back by runtime class. The constructor finds
 * and hides the templates, builds the pools and fills them in advance. All classes that show a
 * number share one template and differ only in their code, while state texts have their own.
 * Release also parks the item under the pool root and tells listeners which ship it belonged to.
 */
using FleetEngine;

namespace FleetClient;

/// <summary>Object pools for all types of damage numbers.</summary>
public sealed class DMIPoolManager
{
    /// <summary>
    /// Serves the Common effect with MultiDMI, the class that adds ordinary hits up.
    /// </summary>
    private readonly DMIPool<MultiDMI> commonDMIPool;
    private readonly DMIPool<AreaRangeScaleDMI> areaRangeScaleDMIPool;
    private readonly DMIPool<AreaRangeDMI> areaRangeDMIPool;
    private readonly DMIPool<MainArtilleryDMI> mainArtilleryDMIPool;
    private readonly DMIPool<StateTextDMI> stateTextDMIPool;
    private readonly Transform poolRootTran;

    public DMIPoolManager(UIReference? templates)
    {
        poolRootTran = templates.Find<UiRect>("DamageMsgItemPool")!.Transform;
        var (numberTemplate, textTemplate) = (GetTemplate("CommonDMI"), GetTemplate("StateTextDMI"));
        // Called only for its side effect of hiding the template; no pool is built from it.
        GetTemplate("CriticalDMI");
        commonDMIPool = new(numberTemplate);
        areaRangeScaleDMIPool = new(numberTemplate);
        areaRangeDMIPool = new(numberTemplate);
        mainArtilleryDMIPool = new(numberTemplate);
        stateTextDMIPool = new(textTemplate);
        Prepare();

        SceneObject GetTemplate(string name)
        {
            var template = templates.Find<UIReference>(name)!.Owner;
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
            // Must precede the AreaRangeDMI case: critical numbers derive from that class and
            // would otherwise match it.
            case AreaRangeScaleDMI critical:
                areaRangeScaleDMIPool.Release(critical);
                break;
            case AreaRangeDMI restrict:
                areaRangeDMIPool.Release(restrict);
                break;
            case MainArtilleryDMI artillery:
                mainArtilleryDMIPool.Release(artillery);
                break;
            case MultiDMI numberItem:
                commonDMIPool.Release(numberItem);
                break;
            case StateTextDMI textItem:
                stateTextDMIPool.Release(textItem);
                break;
        }

        item.RootGO?.Transform.SetParentAndReset(poolRootTran);
        // Raised last, so listeners run when the item is already back in its pool and under the
        // pool root.
        BattleEvents.DamageNumberReleased.Raise(item.OwnerEI);
    }

    /// <summary>Creates numbers in advance: one per ship, and fewer for the rarer heavy hits.</summary>
    private void Prepare()
    {
        // Runs from the constructor, so camp ids and ships must be known before this object is
        // created.
        var battleData = BattleRDataManager.Instance;
        var shipCount = SPManager.Instance.GetSPCount(battleData.m_ownSideCampId)
            + SPManager.Instance.GetSPCount(battleData.m_enemyCampId);
        commonDMIPool.Prepare(shipCount);
        areaRangeDMIPool.Prepare(shipCount);
        stateTextDMIPool.Prepare(shipCount);
        // Integer division rounds down: 7 ships give 3 of each heavy number but 7 of the others,
        // and a single ship gives none.
        areaRangeScaleDMIPool.Prepare(shipCount / 2);
        mainArtilleryDMIPool.Prepare(shipCount / 2);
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
