namespace FleetEngine;

/// <summary>
/// Handle of a resource on the graphics device. If it isn't deleted explicitly, its finaliser queues the resource for
/// deletion on the main thread.
/// </summary>
internal sealed class DeviceResource(DeviceResourceManager owner, DeviceResourceKind kind, int id)
{
    public int Number => id;

    /// <summary>
    /// False if the resource was created by an earlier engine on another device. It must then be created again.
    /// </summary>
    public bool BelongsTo(DeviceResourceManager content) => owner == content;

    public void Delete()
    {
        GC.SuppressFinalize(this);
        owner.Delete(kind, id);
    }

    ~DeviceResource() => owner.DeleteLater(kind, id);
}
