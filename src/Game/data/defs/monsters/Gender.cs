/*
 * Numbers its values by their order, so MALE is 0 and the default.
 */
namespace MonsterFive;

public enum Gender
{
    MALE,
    FEMALE,
}
