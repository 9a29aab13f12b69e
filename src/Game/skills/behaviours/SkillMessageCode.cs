/*
 * Holds the message code for skill data as a constant.
 */
namespace MonsterFive;

public static class SkillMessageCode
{
    public const ushort SkillData = 900;
}
