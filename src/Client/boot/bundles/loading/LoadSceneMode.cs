/*
 * Selects whether a loaded scene replaces the main one (Single).
 */
namespace vorpack;

public enum LoadSceneMode
{
    Single = 0,
    Additive = 1,
}
