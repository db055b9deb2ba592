/*
 * Looks up a panel's row in the UIManage table at each request and copies it into a new
 * UIManageData, with Init and Destroy merely switching lookups on and off.
 */
using Orv.Config;

namespace FleetClient;

/// <summary>Reads panel settings from their table. Results aren't cached.</summary>
public sealed class UIManageStorage : BaseManager<UIManageStorage>
{
    /// <summary>
    /// Loads nothing: the table is first touched by a lookup, which gives null while
    /// UIManageCategory has no instance.
    /// </summary>
    public void Init() => m_isInit = true;

    public override void Destroy() => m_isInit = false;

    /// <summary>Returns the settings of a panel. Null if the id is unknown or the reader isn't initialised.</summary>
    public UIManageData? GetDataByPanelId(int panelId) =>
        m_isInit && UIManageCategory.Instance?.Get(panelId) is { } row ? Read(row) : null;

    /// <summary>
    /// Null texts become "", but null lists stay null, so callers must check them. ToList copies,
    /// so changing a returned list leaves the row intact. Of the explainId list only the first
    /// entry counts: [12, 15] gives 12, null or empty gives 0.
    /// </summary>
    private static UIManageData Read(UIManage row) => new()
    {
        m_id = row.Id,
        m_panelId = row.panelId,
        m_resourceId = row.resourceId,
        m_layer = row.layer,
        m_needAlphaAnim = row.needAlphaAnim,
        m_mask = row.mask,
        m_maskColor = row.maskColor ?? "",
        m_coinIds = row.coinId?.ToList(),
        m_maxCoinData = row.maxCoinData?.ToList(),
        m_backId = row.backId?.ToList(),
        m_specialBack = row.specialBack,
        m_name = row.name ?? "",
        m_autoScreen = row.autoScreen,
        m_explainId = row.explainId is [var explainId, ..] ? explainId : 0,
        m_queuePriority = row.queuePriority,
        m_cacheTime = row.cacheTime,
        m_notes = row.notes ?? "",
        m_templateName = row.prefabName ?? "",
        m_discarded = row.discarded,
        m_resNameFull = row.resNameFull ?? "",
        m_fullScreen = row.fullScreen,
    };
}
