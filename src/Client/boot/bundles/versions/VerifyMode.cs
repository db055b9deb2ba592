namespace vorpack;

/// <summary>How thoroughly to verify files that were downloaded earlier: by their size only, or also by their hash.</summary>
public enum VerifyMode
{
    Size = 0,
    Hash = 1,
}
