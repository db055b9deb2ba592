namespace FleetClient;

/// <summary>Told once when it is obtained as its class's single instance.</summary>
public interface ISingleton
{
    void OnSingletonInit();
}
