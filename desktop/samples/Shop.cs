using Tarnesk;

namespace Desktop;

static partial class Samples
{
    static ViewContext ChangeNeedMagicWarningPopUp() => new ChangeNeedMagicWarningPopUp.Context { beforeText = 30, afterText = 20 };
}
