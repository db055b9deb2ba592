using System.Numerics;
using Orv;
using PB;

namespace FleetClient;

/// <summary>
/// Moving battlefield object, such as an asteroid. Its position is calculated in the battle world, see <see cref="GetPos"/>.
/// </summary>
public class Element : CombatUnit
{
    private readonly BaseAttributeComp baseAttributeComp = new();

    public Element(ElementRData elementRData, EntityType entityType)
        : base(0, 0, RoleTypeEnum.None, -1, elementRData.m_entityId, entityType)
    {
        m_elementRData = elementRData;
        baseAttributeComp.Init(elementRData.m_attributes);
    }

    public ElementRData m_elementRData { get; }

    public virtual void Init()
    {
    }

    public override int GetAttribute(AttributeTypeEnum attributeType) => baseAttributeComp.Get(attributeType);

    public void SetCurHp(int value) => baseAttributeComp.Set(AttributeTypeEnum.ElementHp, value);

    public Vector3 GetPos() => MonoBridge.Instance.GetUnitPos(EntityId);

    public override void Destroy()
    {
        baseAttributeComp.Destroy();
        base.Destroy();
    }
}
