namespace FleetEngine;

/// <summary>
/// Something that lives on a graphics device. What is forgotten without being deleted is handed back to the main thread
/// when the garbage collector finds it.
/// </summary>
internal sealed class DeviceResource(DeviceContent owner, DeviceResourceKind kind, int number)
{
    public int Number => number;

    /// <summary>
    /// False once another engine with another device has taken over; the thing has to be made again there.
    /// </summary>
    public bool BelongsTo(DeviceContent content) => owner == content;

    public void Delete()
    {
        GC.SuppressFinalize(this);
        owner.Delete(kind, number);
    }

    ~DeviceResource() => owner.DeleteLater(kind, number);
}
