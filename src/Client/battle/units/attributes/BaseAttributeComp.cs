using Orv;
using Orv.Config;

namespace FleetClient;

/// <summary>The attributes of a unit or device, as the server has sent them, and some of the client's own.</summary>
public class BaseAttributeComp
{
    protected readonly Dictionary<int, int> m_attributeDic = [];
    private readonly Dictionary<ELocalAttributeType, int> localAttributeDic = [];

    /// <summary>The first value of an attribute that is listed twice counts.</summary>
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

    /// <summary>Replaces them all. Here the last value of an attribute that is listed twice counts.</summary>
    public virtual void Refresh(List<PB.Attribute> attributes)
    {
        m_attributeDic.Clear();
        foreach (var attribute in attributes)
        {
            m_attributeDic[attribute.id] = attribute.value;
        }
    }

    /// <summary>0 for an attribute that the server didn't send.</summary>
    public int Get(AttributeTypeEnum attributeType) => Get((int)attributeType);

    public int Get(int attributeType) => m_attributeDic.GetValueOrDefault(attributeType);

    /// <summary>Changes an attribute that is there; others stay unknown.</summary>
    public void Set(AttributeTypeEnum attributeType, int value)
    {
        if (m_attributeDic.ContainsKey((int)attributeType))
        {
            m_attributeDic[(int)attributeType] = value;
        }
    }

    public void SetLocalAttribute(ELocalAttributeType type, int value) => localAttributeDic[type] = value;

    public int GetLocalAttribute(ELocalAttributeType type) => localAttributeDic.GetValueOrDefault(type);

    /// <summary>Writes them all to the log, for developers.</summary>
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
