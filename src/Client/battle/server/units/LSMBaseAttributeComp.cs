namespace FleetClient;

/// <summary>The attributes of a ship as the judge has them now, in the order in which it came to know them.</summary>
public class LSMBaseAttributeComp
{
    private readonly Dictionary<int, int> places = [];
    private readonly List<PB.Attribute> attributes = [];

    /// <summary>Begins anew. The first value of an attribute that is listed twice counts.</summary>
    public virtual void Init(List<PB.Attribute> initial)
    {
        Destroy();
        foreach (var attribute in initial)
        {
            if (!places.ContainsKey(attribute.id))
            {
                Set(attribute.id, attribute.value);
            }
        }
    }

    public virtual void Destroy()
    {
        places.Clear();
        attributes.Clear();
    }

    public int Get(AttributeTypeEnum type) => Get((int)type);

    /// <summary>0 for one that it doesn't know.</summary>
    public int Get(int type) => places.TryGetValue(type, out var place) ? attributes[place].value : 0;

    public void Set(AttributeTypeEnum type, int value) => Set((int)type, value);

    public void Set(int type, int value)
    {
        if (places.TryGetValue(type, out var place))
        {
            attributes[place].value = value;
        }
        else
        {
            places[type] = attributes.Count;
            attributes.Add(new PB.Attribute { id = type, value = value });
        }
    }

    /// <summary>Its own list, for reading.</summary>
    public List<PB.Attribute> GetAttributes() => attributes;
}
