namespace FleetClient;

/// <summary>The attributes of a ship as the judge has them now, in the order in which it came to know them.</summary>
public class LSMBaseAttributeComp
{
    private readonly Dictionary<int, PB.Attribute> byId = [];
    private readonly List<PB.Attribute> attributes = [];

    /// <summary>Begins anew. The first value of an attribute that is listed twice counts.</summary>
    public virtual void Init(List<PB.Attribute> initial)
    {
        Destroy();
        foreach (var attribute in initial)
        {
            if (!byId.ContainsKey(attribute.id))
            {
                Set(attribute.id, attribute.value);
            }
        }
    }

    public virtual void Destroy()
    {
        byId.Clear();
        attributes.Clear();
    }

    public int Get(AttributeTypeEnum type) => Get((int)type);

    /// <summary>0 for one that it doesn't know.</summary>
    public int Get(int type) => byId.TryGetValue(type, out var attribute) ? attribute.value : 0;

    public void Set(AttributeTypeEnum type, int value) => Set((int)type, value);

    public void Set(int type, int value)
    {
        if (byId.TryGetValue(type, out var attribute))
        {
            attribute.value = value;
        }
        else
        {
            byId[type] = attribute = new PB.Attribute { id = type, value = value };
            attributes.Add(attribute);
        }
    }

    /// <summary>Its own list, for reading.</summary>
    public List<PB.Attribute> GetAttributes() => attributes;
}
