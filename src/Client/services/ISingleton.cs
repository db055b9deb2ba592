namespace FleetClient;

/// <summary>Singleton with a callback that runs once, when the instance is created or found.</summary>
public interface ISingleton
{
    void OnSingletonInit();
}
