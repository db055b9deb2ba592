namespace vorpack;

/// <summary>How closely files that were accepted earlier are looked at.</summary>
public enum VerifyMode
{
    Size = 0,
    Hash = 1,
}
