namespace Orv;

/// <summary>Lets a decoder tell an object that its filling begins and has ended.</summary>
public interface ISupportInitialize
{
    void BeginInit();

    void EndInit();
}
