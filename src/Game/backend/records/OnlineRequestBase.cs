/*
 * Declares an empty base class, which adds no data to its subclasses.
 */
namespace MonsterFive;

public class OnlineRequestBase;
