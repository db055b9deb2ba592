using Orv;
using Orv.Config;

namespace FleetClient;

/// <summary>Attributes of a unit or device: those sent by the server, and local ones of the client.</summary>
public class BaseAttributeComp
{
    protected readonly Dictionary<int, int> m_attributeDic = [];
    private readonly Dictionary<ELocalAttributeType, int> localAttributeDic = [];

    /// <summary>Sets the initial attributes. If one is listed twice, the first value is used.</summary>
    public virtual void Init(List<PB.Attribute> attributes)
    {
        m_attributeDic.Clear();
        foreach (var attribute in attributes)
        {
            m_attributeDic.TryAdd(attribute.id, attribute.value);
        }
    }

    public virtual void Destroy()
    {
        m_attributeDic.Clear();
        localAttributeDic.Clear();
    }

    /// <summary>Replaces all attributes. If one is listed twice, the last value is used.</summary>
    public virtual void Refresh(List<PB.Attribute> attributes)
    {
        m_attributeDic.Clear();
        foreach (var attribute in attributes)
        {
            m_attributeDic[attribute.id] = attribute.value;
        }
    }

    /// <summary>Value of an attribute; 0 if the server hasn't sent it.</summary>
    public int Get(AttributeTypeEnum attributeType) => Get((int)attributeType);

    public int Get(int attributeType) => m_attributeDic.GetValueOrDefault(attributeType);

    /// <summary>Changes an attribute. Ignores attributes that the server hasn't sent.</summary>
    public void Set(AttributeTypeEnum attributeType, int value)
    {
        if (m_attributeDic.ContainsKey((int)attributeType))
        {
            m_attributeDic[(int)attributeType] = value;
        }
    }

    public void SetLocalAttribute(ELocalAttributeType type, int value) => localAttributeDic[type] = value;

    public int GetLocalAttribute(ELocalAttributeType type) => localAttributeDic.GetValueOrDefault(type);

    /// <summary>Logs all attributes for developers.</summary>
    public void PrintAttributes()
    {
        ConfigComponent.Instance?.LoadConfig(typeof(AttributeCategory));
        foreach (var (id, value) in m_attributeDic)
        {
            var name = AttributeCategory.Instance?.Get(id)?.attributeName1;
            Logger.LogErrorUnlimited($"Base Attribute Print : ({id}) : ({name}) : ({value})");
        }
    }
}
