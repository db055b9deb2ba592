namespace FleetClient;

/// <summary>Attributes as messages list them, to be looked up.</summary>
public static class AttributeUtil
{
    /// <summary>By their numbers. The first value of an attribute that is listed twice counts.</summary>
    public static Dictionary<int, int> CreateAttributeDic(List<PB.Attribute>? attrs)
    {
        var attributes = new Dictionary<int, int>(attrs?.Count ?? 0);
        foreach (var attribute in attrs ?? [])
        {
            attributes.TryAdd(attribute.id, attribute.value);
        }

        return attributes;
    }

    /// <summary>0 for one that isn't there.</summary>
    public static int GetValueFromDic(this Dictionary<int, int> attrDic, AttributeTypeEnum key) =>
        attrDic.GetValueOrDefault((int)key);
}
