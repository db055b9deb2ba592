/*
 * Keeps the client's objects in step with the battle world and EntityManager. Adding by id looks
 * up the battle data, creates the object in the battle world, then registers an Aerolite here and
 * in EntityManager. Removal and Destroy undo the client registration and destroy the element. A
 * state listener, attached from Init to Destroy, sets the running flag.
 */
using FleetEngine;
using Orv;

namespace FleetClient;

/// <summary>All moving battlefield objects, such as asteroids.</summary>
public sealed class ElementManager : BaseManager<ElementManager>
{
    private readonly List<Element> elements = [];
    /// <summary>
    /// Holds the same elements as the list, keyed by entity id, so both must change together.
    /// </summary>
    private readonly Dictionary<int, Element> elementsById = [];

    /// <summary>True from the start of the fight on.</summary>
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

    /// <summary>Adds an object from the battle's data. Ignores unknown ids.</summary>
    public void Add(int entityId)
    {
        // An id that is already registered is skipped, so a repeated call creates no second
        // object.
        if (!elementsById.ContainsKey(entityId)
            && BattleRDataManager.Instance.m_battleRData?.m_elementRDataDic.GetValueOrDefault(entityId) is { } elementData)
        {
            Add(elementData);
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
        elements.Add(element);
        elementsById[element.EntityId] = element;
        EntityManager.Instance.Add(element);
    }

    public void Remove(int entityId)
    {
        if (elementsById.Remove(entityId, out var element))
        {
            elements.Remove(element);
            EntityManager.Instance.Remove(element);
            element.Destroy();
        }
    }

    /// <summary>
    /// Returns the live list, so calling Add or Remove while enumerating it breaks the enumeration.
    /// </summary>
    public List<Element> GetAllElement() => elements;

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        BattleEvents.StateChanged.Listen(OnBattleStateChange, isAdd: false);
        foreach (var element in elements)
        {
            EntityManager.Instance.Remove(element);
            element.Destroy();
        }

        elements.Clear();
        elementsById.Clear();
        DestroyRootGO();
        (m_isInit, m_isRunning) = (false, false);
    }

    /// <summary>
    /// The |= keeps the flag set after the state moves on from Fighting; only Destroy clears it.
    /// </summary>
    private void OnBattleStateChange() =>
        m_isRunning |= BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting);
}
