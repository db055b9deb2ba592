namespace FleetEngine;

/// <summary>Order of components in all frame callbacks: by execution order, then by age.</summary>
internal static class ComponentOrder
{
    public static int Compare(Component a, Component b)
    {
        var byOrder = a.Class.Order.CompareTo(b.Class.Order);
        return byOrder != 0 ? byOrder : a.InstanceId.CompareTo(b.InstanceId);
    }
}
