using FleetEngine;
using Orv;

namespace FleetClient;

/// <summary>What drifts over the field.</summary>
public sealed class ElementManager : BaseManager<ElementManager>
{
    private readonly List<Element> m_elements = [];
    private readonly Dictionary<int, Element> m_elementsDic = [];

    /// <summary>The fight has begun.</summary>
    public bool m_isRunning { get; private set; }

    public void Init(Transform? parent)
    {
        if (!m_isInit)
        {
            CreateRootGO(nameof(ElementManager), parent);
            BattleEvents.StateChanged.Listen(OnBattleStateChange);
            m_isInit = true;
        }
    }

    /// <summary>Brings in one that the battle's records know.</summary>
    public void Add(int entityId)
    {
        if (!m_elementsDic.ContainsKey(entityId)
            && BattleRDataManager.Instance.m_battleRData?.m_elementRDataDic.GetValueOrDefault(entityId) is { } record)
        {
            Add(record);
        }
    }

    public void Add(ElementRData elementRData)
    {
        MonoBridge.Instance.CreateElement(elementRData.m_entityId);
        var element = new Aerolite(elementRData);
        Add(element);
        element.Init();
    }

    public void Add(Element element)
    {
        m_elements.Add(element);
        m_elementsDic[element.EntityId] = element;
        EntityManager.Instance.Add(element);
    }

    public void Remove(int entityId)
    {
        if (m_elementsDic.Remove(entityId, out var element))
        {
            m_elements.Remove(element);
            EntityManager.Instance.Remove(element);
            element.Destroy();
        }
    }

    public List<Element> GetAllElement() => m_elements;

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        BattleEvents.StateChanged.Listen(OnBattleStateChange, isAdd: false);
        foreach (var element in m_elements)
        {
            EntityManager.Instance.Remove(element);
            element.Destroy();
        }

        m_elements.Clear();
        m_elementsDic.Clear();
        DestroyRootGO();
        (m_isInit, m_isRunning) = (false, false);
    }

    private void OnBattleStateChange() =>
        m_isRunning |= BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting);
}
