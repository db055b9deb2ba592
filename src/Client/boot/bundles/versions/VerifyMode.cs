namespace vorpack;

/// <summary>How to verify files that were downloaded earlier.</summary>
public enum VerifyMode
{
    Size = 0,
    Hash = 1,
}
