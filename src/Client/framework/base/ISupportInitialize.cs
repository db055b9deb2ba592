namespace Orv;

/// <summary>Callbacks before and after an object is filled by a deserialiser.</summary>
public interface ISupportInitialize
{
    void BeginInit();

    void EndInit();
}
