#pragma once

class ButtonDynamic;
class DateTime;
class Object;
struct FB_Mail;

// One row of the mail window's list.
ButtonDynamic& AddMailCard(Object& list, const FB_Mail& mail, DateTime now, bool isSelected);
